import { ScrollView, StyleSheet, Text, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { useAction } from "@/lib/app/useAction";
import { Pressable } from "@/ui/pressable";
import { ScreenHeader } from "@/ui/screenHeader";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type ChoiceScreenProps<Value extends string> = {
  title: string;
  description: string;
  descriptionFirst?: boolean;
  options: readonly { value: Value; label: string; note?: string }[];
  selected: Value;
  save: (value: Value) => Promise<void>;
  saveError: TranslationKey;
};

/** One setting, one screen: a tap saves the choice, and the whole app follows at once. */
export function ChoiceScreen<Value extends string>(props: ChoiceScreenProps<Value>) {
  const { title, description, descriptionFirst = false, options, selected, save, saveError } = props;
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { busy, error, run } = useAction();

  const choose = (value: Value) => {
    if (value !== selected) void run(() => save(value), saveError);
  };
  const about = <Text style={styles.description}>{description}</Text>;
  return (
    <SafeAreaView style={styles.page}>
      <ScreenHeader back title={title} />
      <ScrollView contentContainerStyle={styles.content}>
        {descriptionFirst && about}
        <View accessibilityLabel={title} accessibilityRole="radiogroup" style={styles.options}>
          {options.map(({ value, label, note }) => (
            <Pressable
              key={value}
              accessibilityLabel={note ? `${label}, ${note}` : label}
              accessibilityRole="radio"
              accessibilityState={{ checked: value === selected, selected: value === selected, disabled: busy }}
              disabled={busy}
              onPress={() => choose(value)}
              style={({ pressed }) => [styles.option, value === selected && styles.selected, pressed && styles.pressed]}
            >
              <View style={styles.words}>
                <Text style={styles.label}>{label}</Text>
                {note && <Text style={styles.description}>{note}</Text>}
              </View>
              {value === selected && (
                <Text aria-hidden style={styles.check}>
                  ✓
                </Text>
              )}
            </Pressable>
          ))}
        </View>
        {!descriptionFirst && about}
        {error && (
          <Text accessibilityLiveRegion="polite" style={styles.error}>
            {t(error)}
          </Text>
        )}
      </ScrollView>
    </SafeAreaView>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, paddingHorizontal: Spacing.four, backgroundColor: palette.bgSoft },
    content: { gap: 12, paddingBottom: 32 },
    description: { ...Type.caption, lineHeight: 22, color: palette.textMuted },
    options: { gap: 12 },
    option: {
      flexDirection: "row",
      alignItems: "center",
      gap: 12,
      minHeight: 60,
      padding: 18,
      borderRadius: 18,
      borderWidth: 2,
      borderColor: "transparent",
      backgroundColor: palette.card,
    },
    selected: { borderColor: palette.brand, backgroundColor: palette.lavender },
    pressed: { opacity: 0.75 },
    words: { flex: 1, gap: 4 },
    label: { ...Type.body, color: palette.text },
    check: { ...Type.heading, lineHeight: 21, color: palette.brand },
    error: { ...Type.caption, lineHeight: 22, color: palette.error },
  });
