import { StyleSheet, View } from "react-native";

import { Loading } from "@/ui/loadState";
import { Sky } from "@/ui/nightSky";
import { Page } from "@/ui/page";

import { SummaryHeader } from "./summaryHeader";

/** The placeholder while the night loads. */
export function AwaitedNight() {
  return (
    <Page background={Sky.deep[1]} edges={["top"]} header={<SummaryHeader />} margin={0} scroll={false} surface="night">
      <View style={styles.rest}>
        <Loading />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ rest: { flex: 1, justifyContent: "center" } });
