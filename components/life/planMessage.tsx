import { Text } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { look } from "./lifeLook";

/** What came of saving or deleting a plan, or that there is something to save. */
export function PlanMessage({ message }: { message: TranslationKey | null }) {
  const { t } = useI18n();
  const { error, brand } = usePalette();
  if (!message) return null;
  return (
    <Text
      accessibilityLiveRegion="polite"
      style={[Type.captionStrong, look.centred, { color: message === "lifxSaveError" ? error : brand }]}
    >
      {t(message)}
    </Text>
  );
}
