import { StyleSheet } from "react-native";

import { Chip } from "@/ui/chip";
import { Type } from "@/ui/type";

type MiniProps = { sign: string; label: string; disabled?: boolean; onPress: () => void };

/** A key that shows a bare sign; `label` says it in words. */
export function Mini({ sign, label, ...key }: MiniProps) {
  return (
    <Chip {...key} accessibilityLabel={label} height={34} label={sign} style={styles.key} textStyle={styles.sign} />
  );
}

const styles = StyleSheet.create({ key: { paddingHorizontal: 0 }, sign: Type.bodyStrong });
