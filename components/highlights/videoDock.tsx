import { useI18n } from "@/i18n/language";
import type { useHighlightActions } from "@/lib/highlights/useHighlightActions";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { ErrorText } from "@/ui/text";
import { usePalette } from "@/ui/theme";

export function VideoDock({ save, saving, error }: ReturnType<typeof useHighlightActions>) {
  const { t } = useI18n();
  const { onButton } = usePalette();
  return (
    <>
      {error && <ErrorText>{t(error)}</ErrorText>}
      <Button
        accessibilityLabel={t("createFunnyVideo")}
        accessibilityState={{ busy: saving }}
        disabled={saving}
        icon={<AppIcon color={onButton} name={{ ios: "video.fill", android: "videocam" }} size={20} />}
        label={`${t(saving ? "highlightSaving" : "createFunnyVideo")} →`}
        onPress={() => void save()}
      />
    </>
  );
}
