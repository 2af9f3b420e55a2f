import type { ReactNode } from "react";
import { Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { present } from "@/lib/numbers/averages";
import { StackedCards, type StackItem } from "@/ui/stackedCards";
import { useAppearance, useThemeStyles } from "@/ui/theme";

import { reviewStyles } from "./reviewStyles";

type ReviewColumnProps = {
  example: boolean;
  /** What stands above the stack. */
  children: ReactNode;
  /** The stack's name for screen readers. */
  label: string;
  /** A null card is left out. */
  cards: readonly (StackItem | null)[];
  disclaimer: string;
};

/** The outline that the three reviews share. */
export function ReviewColumn({ example, children, label, cards, disclaimer }: ReviewColumnProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(reviewStyles);
  const { scheme } = useAppearance();
  return (
    <View style={styles.stack}>
      {example && <Text style={styles.notice}>{t("reviewExampleNotice")}</Text>}
      {children}
      <StackedCards items={cards.filter(present)} label={label} onDark={scheme === "dark"} />
      <Text style={[styles.small, { textAlign: "center" }]}>{disclaimer}</Text>
    </View>
  );
}
