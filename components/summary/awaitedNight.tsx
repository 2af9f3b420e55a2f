import { ActivityIndicator, StyleSheet, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { NightColor } from "@/ui/tones";

import { Sky } from "@/ui/nightSky";
import { SummaryHeader } from "./summaryHeader";

/** Stands in until the night is found. */
export function AwaitedNight() {
  return (
    <SafeAreaView edges={["top"]} style={styles.page}>
      <SummaryHeader />
      <View style={styles.rest}>
        <ActivityIndicator color={NightColor.muted} />
      </View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Sky.deep[1] },
  rest: { flex: 1, alignItems: "center", justifyContent: "center" },
});
