import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { GlassButton } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { FrostedBackdrop } from "@/ui/frostedBackdrop";
import { ScrollArea } from "@/ui/scrollArea";
import { Sheet } from "@/ui/sheet";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type HintSheetProps = { title: string; visible: boolean; onClose(): void; children: ReactNode };

/** A sheet whose head stays in place while its deck scrolls. */
export function HintSheet({ title, visible, onClose, children }: HintSheetProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <Sheet
      backdrop={<FrostedBackdrop label={t("aip3Close")} onPress={onClose} />}
      contentStyle={styles.frame}
      label={title}
      maxHeight={0.86}
      onClose={onClose}
      scroll={false}
      style={styles.sheet}
      visible={visible}
    >
      <View style={styles.head}>
        <View accessible accessibilityRole="header" style={styles.fill}>
          <FitText style={styles.title} text={title} />
        </View>
        <GlassButton compact label={t("aip3Close")} onPress={onClose} variant="glass" />
      </View>
      <ScrollArea contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        {children}
      </ScrollArea>
    </Sheet>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    sheet: { borderTopLeftRadius: 30, borderTopRightRadius: 30, backgroundColor: palette.bg },
    frame: { paddingHorizontal: 0 },
    head: { flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: Spacing.four },
    fill: { flex: 1 },
    title: { ...Type.heading, color: palette.text },
    content: { gap: Spacing.three, paddingHorizontal: Spacing.four, paddingBottom: Spacing.three },
  });
