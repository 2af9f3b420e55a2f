import { useState } from "react";
import { Modal, ScrollView, StyleSheet, Text, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";

import { useI18n } from "@/i18n/language";
import { nextWakeAlarm } from "@/lib/night/nightTimes";

import { PrimaryButton, SecondaryButton } from "./button";
import { type Palette, useThemeStyles } from "./theme";
import { ClockInput } from "./timeWheel";
import { Type } from "./type";

type AlarmTimePickerProps = {
  /** The time to start from. */
  value: Date;
  title?: string;
  /** Receives the next moment at which clocks show the chosen time. */
  onSave(alarm: Date): void;
  onCancel(): void;
};

/** Asks for a clock time. It shows for as long as its caller draws it. */
export function AlarmTimePicker({ value, title, onSave, onCancel }: AlarmTimePickerProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const [time, setTime] = useState(value);
  const shownTitle = title || t("wakeAlarm");
  return (
    <Modal
      accessibilityLabel={shownTitle}
      animationType="fade"
      navigationBarTranslucent
      onRequestClose={onCancel}
      statusBarTranslucent
      transparent
    >
      <GestureHandlerRootView style={styles.backdrop}>
        <View onResponderRelease={onCancel} onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
        <View accessibilityViewIsModal style={styles.sheet}>
          <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
            <Text role="heading" style={styles.title}>
              {shownTitle}
            </Text>
            <ClockInput value={time} onChange={setTime} />
            <View style={styles.actions}>
              <PrimaryButton label={t("alarmSetTime")} onPress={() => onSave(nextWakeAlarm(time))} />
              <SecondaryButton label={t("cancel")} onPress={onCancel} />
            </View>
          </ScrollView>
        </View>
      </GestureHandlerRootView>
    </Modal>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    backdrop: { flex: 1, justifyContent: "center", padding: 24, backgroundColor: "rgba(8, 6, 16, 0.72)" },
    sheet: { maxHeight: "90%", borderRadius: 28, overflow: "hidden", backgroundColor: palette.card },
    content: { padding: 22, gap: 20 },
    title: { ...Type.heading, color: palette.text, textAlign: "center" },
    actions: { gap: 8 },
  });
