import type { ReactNode } from "react";
import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { Button } from "@/ui/button";
import { Chip } from "@/ui/chip";
import { Sheet } from "@/ui/sheet";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

type SheetFrameProps = { subtitle: string; onClose: () => void; children: ReactNode };

/** The night's help, on a sheet at the foot of the screen. */
export function SheetFrame({ subtitle, onClose, children }: SheetFrameProps) {
  const { t } = useI18n();
  const title = t("stxHelpTitle");
  return (
    <Sheet
      contentStyle={styles.content}
      label={title}
      onClose={onClose}
      subtitle={subtitle}
      surface="night"
      title={title}
    >
      {children}
    </Sheet>
  );
}

type PillProps = {
  label: string;
  selected: boolean;
  disabled?: boolean;
  /** Shares the width of its row evenly with its neighbours. */
  grow?: boolean;
  onPress: () => void;
};

/** A chip in outline, which gives off less light. */
export function Pill(chip: PillProps) {
  const { selected } = chip;
  return (
    <Chip
      {...chip}
      style={[styles.pill, selected && styles.pillSelected]}
      textStyle={selected ? styles.pillTextSelected : styles.pillText}
    />
  );
}

export function StayButton({ onPress }: { onPress: () => void }) {
  const { t } = useI18n();
  return <Button label={t("stxStay")} onPress={onPress} style={styles.stay} surface="night" variant="text" />;
}

const styles = StyleSheet.create({
  content: { gap: 0 },
  pill: { borderWidth: 1.5, borderColor: "rgba(240, 237, 245, 0.16)", backgroundColor: "transparent" },
  pillSelected: { borderColor: NightColor.accent, backgroundColor: "rgba(201, 182, 218, 0.18)" },
  pillText: { ...Type.caption, color: NightColor.muted },
  pillTextSelected: { color: NightColor.ink },
  stay: { alignSelf: "center", marginTop: 14 },
});
