import { StyleSheet, View } from "react-native";

import { AuthProvider } from "@/lib/account/authProvider";
import { ConnectivityProvider } from "@/lib/app/connectivity";
import { ChallengeDataProvider } from "@/lib/challenge/challengeData";
import { AppProvider } from "@/lib/night/app";
import { CloudBank, SceneArt } from "@/ui/motion";
import { usePalette } from "@/ui/theme";
import { SceneColor } from "@/ui/tones";

import { Exhibit } from "../exhibit";

const scenes = ["goodNight", "badNight", "daytime", "levelUp"] as const;

/** The app's own state stands around these: it knows the chosen companion. */
export default function Scenes() {
  const { bg, lavenderDeep } = usePalette();
  return (
    <ConnectivityProvider>
      <AuthProvider>
        <ChallengeDataProvider>
          <AppProvider>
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
          </AppProvider>
        </ChallengeDataProvider>
      </AuthProvider>
    </ConnectivityProvider>
  );
}

const styles = StyleSheet.create({ sky: { height: 120, marginBottom: 40, backgroundColor: SceneColor.frame } });
