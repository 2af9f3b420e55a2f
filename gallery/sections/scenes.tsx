import { StyleSheet, View } from "react-native";

import { CloudBank, SceneArt } from "@/ui/motion";
import { usePalette } from "@/ui/theme";
import { SceneColor } from "@/ui/tones";

import { Exhibit } from "../exhibit";

const scenes = ["goodNight", "badNight", "daytime", "levelUp"] as const;

export default function Scenes() {
  const { bg, lavenderDeep } = usePalette();
  return (
    <>
      <Exhibit title="A good night, a bad one, the day, a new level">
        {scenes.map((scene) => (
          <SceneArt key={scene} scene={scene} size={72} />
        ))}
      </Exhibit>
      <Exhibit title="As wide as its parent, with clouds" row={false}>
        <SceneArt scene="goodNight" height={150} />
      </Exhibit>
      <Exhibit title="Clouds that melt into the page" row={false}>
        <View style={styles.sky}>
          <CloudBank cloud={bg} back={lavenderDeep} fade={`${bg}00`} />
        </View>
      </Exhibit>
    </>
  );
}

const styles = StyleSheet.create({ sky: { height: 120, marginBottom: 40, backgroundColor: SceneColor.frame } });
