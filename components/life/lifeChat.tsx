import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { buddyName } from "@/lib/companion/voice";
import { type LifeChatSetting, type LifeChoice, useLifeChat } from "@/lib/life/useLifeChat";
import { Button } from "@/ui/button";
import { BuddyBubble, MyBubble } from "@/ui/chat";
import { Chip, ChipRow } from "@/ui/chip";
import { PressScale } from "@/ui/pressScale";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { ButtonMetrics, Type } from "@/ui/type";

import { CaffeineQuickAdd } from "./caffeineQuickAdd";

type LifeChatProps = LifeChatSetting & {
  buddyId: string | null;
  /** The chat has grown by an answer; its greeting alone doesn't call it. */
  onAnswered: () => void;
  /** The plan, which ends the chat. */
  children: ReactNode;
};

export function LifeChat({ buddyId, onAnswered, children, ...setting }: LifeChatProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { textMuted } = usePalette();
  const buddy = buddyId === "radad" ? "radad" : "rudu";
  const { step, messages, thin, choices, generate, restart } = useLifeChat(buddyName(buddy), setting);
  return (
    <View style={styles.chat}>
      {messages.map(({ from, text }, place) =>
        from === "me" ? (
          <MyBubble key={place} text={text} />
        ) : (
          <View key={place} onLayout={place > 0 ? onAnswered : undefined}>
            <BuddyBubble buddyId={buddy} live={place === messages.length - 1} text={text} />
          </View>
        ),
      )}
      {choices.length > 0 && (
        <ChipRow>
          {choices.map((choice) => (
            <Choice key={choice.label} choice={choice} pill={step === "target"} />
          ))}
        </ChipRow>
      )}
      {step === "data" && thin && <CaffeineQuickAdd showMonth={false} />}
      {step === "data" && <Button label={`✨ ${t("lifxGenerate")} →`} onPress={generate} />}
      {step === "done" && children}
      {step === "done" && (
        <Button ink={textMuted} label={t("lifxRestart")} onPress={restart} size="compact" variant="text" />
      )}
    </View>
  );
}

function Choice({ choice: { icon, label, passes, choose }, pill }: { choice: LifeChoice; pill: boolean }) {
  const styles = useThemeStyles(createStyles);
  if (pill)
    return (
      <Chip label={label} onPress={choose} style={!passes && styles.amount} textStyle={!passes && styles.amountInk} />
    );
  if (!icon) return <Chip grow height={ButtonMetrics.touchTarget} label={label} onPress={choose} style={styles.card} />;
  return (
    <PressScale
      accessibilityLabel={label}
      accessibilityRole="button"
      onPress={choose}
      style={[styles.card, styles.goal]}
    >
      <Text style={Type.heading}>{icon}</Text>
      <Text style={styles.goalLabel}>{label}</Text>
    </PressScale>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    chat: { gap: 12 },
    card: { backgroundColor: palette.card },
    goal: {
      flexGrow: 1,
      flexBasis: "45%",
      alignItems: "center",
      justifyContent: "center",
      gap: 4,
      padding: 12,
      borderRadius: 20,
    },
    goalLabel: { ...Type.captionStrong, color: palette.text, textAlign: "center" },
    amount: { backgroundColor: palette.text },
    amountInk: { color: palette.card },
  });
