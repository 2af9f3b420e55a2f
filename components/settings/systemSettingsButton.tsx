import { Linking } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { HAS_SYSTEM_SETTINGS } from "@/lib/app/systemSettings";
import { type ButtonProps, SecondaryButton } from "@/ui/button";
import { showDialog } from "@/ui/dialogQueue";

type SystemSettingsButtonProps = Pick<ButtonProps, "size" | "fill"> & { label?: TranslationKey };

/** Opens the app's own page in the phone's settings. */
export function SystemSettingsButton({ label = "pushOpenSettings", ...look }: SystemSettingsButtonProps) {
  const { t } = useI18n();
  if (!HAS_SYSTEM_SETTINGS) return null;
  const open = () => Linking.openSettings().catch(() => showDialog(t(label), t("pushSettingsError")));
  return <SecondaryButton {...look} label={t(label)} onPress={() => void open()} />;
}
