import { StyleSheet, View } from "react-native";
import { useSharedValue } from "react-native-reanimated";

import { Cloud, Moon, NightBackdrop, Sky, SkyInk, SkyLayer, Sun } from "@/ui/nightSky";

import { Exhibit } from "../exhibit";

export default function NightSky() {
  return (
    <>
      <Exhibit title="The evening's sky at night amounts 0, 0.35 and 1">
        {[0, 0.35, 1].map((night) => (
          <Evening key={night} night={night} />
        ))}
      </Exhibit>
      <Exhibit title="Dawn and a still night">
        <View style={[styles.sky, styles.scene]}>
          <SkyLayer colors={Sky.dawn} />
          <Sun size={50} />
          <Cloud width={150} color={SkyInk.cloudDawn} />
        </View>
        <View style={[styles.sky, styles.scene]}>
          <SkyLayer colors={Sky.still} />
          <Moon size={50} />
          <Cloud width={150} color={SkyInk.cloudNight} />
        </View>
      </Exhibit>
    </>
  );
}

function Evening({ night }: { night: number }) {
  return (
    <View style={styles.sky}>
      <NightBackdrop night={useSharedValue(night)} moonTop={20} />
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { width: 200, height: 300, overflow: "hidden", borderRadius: 20 },
  scene: { alignItems: "center", justifyContent: "center", gap: 50 },
});
