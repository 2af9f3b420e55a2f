import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { AppIcon, type IconSpec } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Toggle } from "@/ui/listRow";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

const PERSON: IconSpec = { ios: "person.fill", android: "person" };
const DOWNLOAD: IconSpec = { ios: "arrow.down.to.line", android: "download" };
const DARK_LOOK = { fill: "#221A38", ink: "#EDE8F2", off: "#38333F", on: "#8B74F8" };

type NameSwitchProps = {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  icon?: IconSpec;
  look?: typeof DARK_LOOK;
};

/** Decides whether a picture carries names; dark in either appearance. */
export function NameSwitch({ label, value, onChange, icon = PERSON, look = DARK_LOOK }: NameSwitchProps) {
  return (
    <View style={[styles.nameRow, { backgroundColor: look.fill }]}>
      <AppIcon color={look.ink} name={icon} size={20} style={styles.icon} />
      <Text numberOfLines={2} style={[styles.label, { color: look.ink }]}>
        {label}
      </Text>
      <Toggle label={label} onChange={onChange} track={look} value={value} />
    </View>
  );
}

type ShareButtonsProps = { disabled: boolean; onShare: () => void; onSave: () => void };

export function ShareButtons({ disabled, onShare, onSave }: ShareButtonsProps) {
  const { t } = useI18n();
  const { onButton, text } = usePalette();
  return (
    <View style={styles.buttons}>
      <View style={styles.half}>
        <Button
          disabled={disabled}
          icon={<AppIcon color={onButton} name="share" size={18} />}
          label={t("shareCard")}
          onPress={onShare}
        />
      </View>
      <View style={styles.half}>
        <Button
          disabled={disabled}
          icon={<AppIcon color={text} name={DOWNLOAD} size={18} />}
          label={t("saveImage")}
          onPress={onSave}
          variant="secondary"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  nameRow: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 50,
    paddingLeft: 16,
    paddingRight: 12,
    borderRadius: 18,
  },
  icon: { width: 24, marginRight: 12 },
  label: { ...Type.body, flex: 1, marginRight: 8 },
  buttons: { flexDirection: "row", gap: 10 },
  half: { flex: 1 },
});
