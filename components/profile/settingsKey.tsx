import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { IconKey, type IconKeyProps } from "@/ui/iconKey";

export function SettingsKey({ size }: Pick<IconKeyProps, "size">) {
  const { t } = useI18n();
  return (
    <IconKey
      accessibilityLabel={t("settings")}
      glyph="settings"
      hitSlop={8}
      onPress={() => open("/info?topic=settings")}
      size={size}
    />
  );
}
