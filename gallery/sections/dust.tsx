/*
 * Sets the gold dust and the title mark in a mock page of fixed height, painted in night colours
 * whatever the appearance.
 */
import { Text, View } from "react-native";

import { RevozTitleMark } from "@/ui/revozTitleMark";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";
import { VovuDidi } from "@/ui/vovuDidi";

import { Exhibit } from "../exhibit";

export default function Dust() {
  // Clips the dust at the rounded corners. The const assertion keeps "hidden" a literal, as the
  // style type asks.
  const page = { height: 420, borderRadius: 20, overflow: "hidden", backgroundColor: NightColor.page } as const;
  return (
    <Exhibit title="Gold dust behind a page, and the mark after its title" row={false}>
      <View style={[page, { padding: 24 }]}>
        <VovuDidi surface="night" />
        <View style={{ flexDirection: "row", alignItems: "center", gap: 6 }}>
          <Text style={[Type.title, { color: NightColor.ink }]}>Challenge</Text>
          <RevozTitleMark large surface="night" />
        </View>
      </View>
    </Exhibit>
  );
}
