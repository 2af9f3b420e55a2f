import type { ComponentProps } from "react";
import { Text, View } from "react-native";

import { SceneArt } from "@/ui/motion";
import { Subheading } from "@/ui/text";

import { look } from "./lifeLook";

type SceneHeadProps = { scene: ComponentProps<typeof SceneArt>["scene"]; title: string; sub: string };

export function SceneHead({ scene, title, sub }: SceneHeadProps) {
  return (
    <View style={look.row}>
      <SceneArt scene={scene} size={72} />
      <View style={look.fill}>
        <Subheading style={look.nightHeading}>{title}</Subheading>
        <Text style={look.nightNote}>{sub}</Text>
      </View>
    </View>
  );
}
