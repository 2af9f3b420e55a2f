import { useI18n } from "@/i18n/language";
import { Tag } from "@/ui/chip";
import { STACK_TONES } from "@/ui/stackedCards";

export function ExampleTag() {
  const { t } = useI18n();
  return <Tag label={t("deepSample")} fill={STACK_TONES.gold.fill} ink={STACK_TONES.gold.ink} />;
}
