import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { WellnessDays } from "@/lib/health/api";
import { Button } from "@/ui/button";
import { Card } from "@/ui/glass";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { ErrorText } from "@/ui/text";

export function WellnessTabs<Value extends string | number>(props: ComponentProps<typeof SegmentedTabs<Value>>) {
  return <SegmentedTabs {...props} height={38} />;
}

export type RangeProps = { days: WellnessDays; onChange: (days: WellnessDays) => void };

export function RangeTabs({ days, onChange }: RangeProps) {
  const { t } = useI18n();
  const options = [
    { value: 7, label: t("health7Days") },
    { value: 30, label: t("health30Days") },
  ] as const;
  return <WellnessTabs onChange={onChange} options={options} value={days} />;
}

export function WellnessCard({ children }: { children: ReactNode }) {
  return <Card style={styles.stack}>{children}</Card>;
}

/** Things that belong together, closer to each other than to what follows. */
export function Section({ children }: { children: ReactNode }) {
  return <View style={styles.stack}>{children}</View>;
}

type WellnessFailureProps = Pick<ComponentProps<typeof Button>, "disabled" | "label" | "onPress"> &
  Pick<ComponentProps<typeof ErrorText>, "lasting"> & { message: string };

/** What failed, and the one thing that can help. */
export function WellnessFailure({ message, lasting, ...button }: WellnessFailureProps) {
  return (
    <Section>
      <ErrorText lasting={lasting}>{message}</ErrorText>
      <Button {...button} variant="secondary" />
    </Section>
  );
}

/** Its children at the two ends of a line. */
export function Spread({ children }: { children: ReactNode }) {
  return <View style={styles.spread}>{children}</View>;
}

const styles = StyleSheet.create({
  stack: { gap: 12 },
  spread: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
});
