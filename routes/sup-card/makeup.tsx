import { CardHero, CardPage, CardRules, CardSection } from "@/components/sup/cardPage";
import { DayPicker } from "@/components/sup/dayPicker";
import { GetCard, lacksCard } from "@/components/sup/getCard";
import { ProgressWait } from "@/components/sup/progressWait";
import { useI18n } from "@/i18n/language";
import { STREAK_MAKEUP_WINDOW_DAYS } from "@/lib/challenge/rewardRules";
import { cardDate } from "@/lib/sup/cardDate";
import { useMakeupCard } from "@/lib/sup/useMakeupCard";
import { Button } from "@/ui/button";

const CARD = "streak_makeup";
const RULES = ["supMakeupRuleWindow", "supMakeupRuleFirst", "supMakeupRuleOne", "supMakeupRuleKeep"] as const;

export default function MakeupCardScreen() {
  const i18n = useI18n();
  const { t } = i18n;
  const { shop, record, owned, streak, days, target, pick, busy, askToFill } = useMakeupCard();
  return (
    <CardPage id={CARD}>
      <CardHero id={CARD} note={streak === null ? null : t("supMakeupStreak", { value0: streak })} owned={owned} />
      {shop.token !== null && (
        <CardSection title={t("supMakeupPickTitle")}>
          {days ? <DayPicker days={days} onPick={pick} selected={target?.stamp} /> : <ProgressWait {...record} />}
        </CardSection>
      )}
      {Boolean(owned) && target && (
        <Button
          label={t("supMakeupFill", { value0: cardDate(target.date, i18n) })}
          loading={busy}
          onPress={askToFill}
        />
      )}
      {lacksCard(shop, owned) && <GetCard id={CARD} state={shop} />}
      <CardRules rules={RULES.map((rule) => t(rule, { value0: STREAK_MAKEUP_WINDOW_DAYS }))} />
    </CardPage>
  );
}
