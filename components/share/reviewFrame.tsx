import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { StatItem } from "@/lib/share/figureTexts";
import { type ReviewFigures, reviewHeadline } from "@/lib/share/reviewFigures";
import { buddyPose } from "@/ui/brand";
import { FitText } from "@/ui/fitText";

import { InfoLine, LongCard } from "./longCard";
import { LongFooter } from "./longFooter";
import { HeroNumber, LongHero } from "./longHero";
import { LongIcons } from "./longIcons";
import { type LongImageProps, LongPage } from "./longPage";
import { REVOZ_TONE, useLongTone } from "./longTone";
import { NameLine } from "./nameLine";
import { StatGrid } from "./statGrid";

type ReviewFrameProps = LongImageProps & {
  kicker: string;
  title: string;
  range: string;
  figures: ReviewFigures;
  cells: readonly StatItem[];
  children: ReactNode;
};

/** What the images of a week, a month and a year have in common, around the period's own cards. */
export function ReviewFrame({
  name,
  buddyId,
  width,
  kicker,
  title,
  range,
  figures,
  cells,
  children,
}: ReviewFrameProps) {
  const i18n = useI18n();
  const trophy = buddyPose("trophy", buddyId).source;
  return (
    <LongPage tone={REVOZ_TONE} width={width}>
      <LongHero art={trophy}>
        <HeroTitle kicker={kicker} title={title} />
      </LongHero>
      <HeroNumber {...reviewHeadline(figures, i18n)} avatar={trophy} />
      <LongCard title={title}>
        <View style={styles.lines}>
          <InfoLine icon="calendar" text={range} />
          <NameLine name={name} />
        </View>
      </LongCard>
      <LongCard icon={LongIcons.star} title={i18n.t("shxDataTitle")}>
        <StatGrid items={cells} />
      </LongCard>
      {children}
      <LongFooter note={i18n.t("scxReviewDisclaimer")} />
    </LongPage>
  );
}

function HeroTitle({ kicker, title }: { kicker: string; title: string }) {
  const { accent, ink } = useLongTone();
  return (
    <View style={styles.heroTitle}>
      <Text numberOfLines={1} style={[styles.kicker, { color: accent }]}>
        {kicker}
      </Text>
      <FitText style={[styles.title, { color: ink }]} text={title} />
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 6 },
  heroTitle: { gap: 2, marginTop: 8 },
  kicker: { fontSize: 12, fontWeight: "900", letterSpacing: 0.6 },
  title: { fontSize: 26, lineHeight: 32, fontWeight: "900" },
});
