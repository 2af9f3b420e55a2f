import { HeroChip, HeroNumber, LongHero } from "@/components/share/longHero";
import { InfoLine, LongCard, Milestone, StatusPill, SummaryRow } from "@/components/share/longCard";
import { LongFooter } from "@/components/share/longFooter";
import { LongPage, useLongWidth } from "@/components/share/longPage";
import { FREE_TONE, type LongTone, REVOZ_TONE } from "@/components/share/longTone";
import { StackedBars } from "@/components/share/stackedBars";
import { StatGrid } from "@/components/share/statGrid";
import { ZoneRow } from "@/components/share/zoneRow";
import { buddyArt, buddyPose } from "@/ui/brand";

import { Exhibit } from "../exhibit";

const STATS = [
  { key: "asleep", value: "7h 15m", label: "Time asleep" },
  { key: "efficiency", value: "94", unit: "%", label: "Efficiency" },
  { key: "long", value: "1,234,567", unit: "SUP", label: "Shrinks to fit" },
  { key: "marks", value: "12", label: "Marks" },
];

function Sample({ tone }: { tone: LongTone }) {
  const bars = [3, 8, 0, 20, 0.2, 11, 6].map((value, key) => ({
    key,
    parts: [
      { color: tone.watch, value: value / 3 },
      { color: tone.good, value },
    ],
  }));
  return (
    <LongPage tone={tone} width={useLongWidth()}>
      <LongHero
        art={buddyPose("sleeping", "rudu").source}
        chips={<HeroChip icon="calendar" text="Wed, Mar 4" />}
        scene
      />
      <HeroNumber avatar={buddyArt("radad")} caption="Sleep score" value="86" watermark="SLEEP" />
      <LongCard icon="night" right={<StatusPill kind="good" label="Good" />} title="Last night">
        <InfoLine icon="me" text="@mina" />
        <StatGrid items={STATS} />
        <Milestone badge="12" text="Twelve nights in a row." />
      </LongCard>
      <LongCard title="Through the night">
        <ZoneRow color={tone.accent} detail="3h 20m" mascot={buddyArt("rudu")} name="Quiet" share={0.456} value="46%" />
        <StackedBars bars={bars} highlight={3} ticks={["23:00", "03:00", "07:00"]} />
        <SummaryRow icon="records" label="In bed" value="23:10 – 06:55" />
      </LongCard>
      <LongFooter note="Recorded with a phone beside the bed." />
    </LongPage>
  );
}

export default function LongImageSection() {
  return (
    <Exhibit row={false} title="Every block of a long image, in both tones">
      <Sample tone={FREE_TONE} />
      <Sample tone={REVOZ_TONE} />
    </Exhibit>
  );
}
