import { useState } from "react";
import { Text } from "react-native";

import { twoDigits } from "@/lib/time/clockTime";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";
import { WheelPicker, type WheelTone } from "@/ui/wheelPicker";

import { Exhibit } from "../exhibit";

const hours = Array.from({ length: 24 }, (_, hour) => twoDigits(hour));
const sounds = ["Rain", "Ocean", "Fan", "Storm", "Birds", "Fire"];

export default function Wheels() {
  return (
    <>
      <Exhibit title="Looping, bounded, a loop of two rows">
        <Wheel name="hour" items={hours} loop />
        <Wheel name="sound" items={sounds} width={100} />
        <Wheel name="pair" items={["Day", "Night"]} width={80} loop />
      </Exhibit>
      <Exhibit title="Night tone" surface="night">
        <Wheel name="night hour" items={hours} loop tone="night" />
        <Wheel name="night sound" items={sounds} width={100} tone="night" />
      </Exhibit>
      <Exhibit title="Day tone" surface="day">
        <Wheel name="day hour" items={hours} loop tone="day" />
      </Exhibit>
    </>
  );
}

type WheelProps = { name: string; items: readonly string[]; loop?: boolean; width?: number; tone?: WheelTone };

function Wheel({ name, ...wheel }: WheelProps) {
  const palette = usePalette();
  const [index, setIndex] = useState(1);
  const [changes, setChanges] = useState<readonly number[]>([]);
  const onChange = (row: number) => {
    setIndex(row);
    setChanges((heard) => [...heard.slice(-4), row]);
  };
  return (
    <>
      <WheelPicker label={name} selectedIndex={index} onChange={onChange} {...wheel} />
      <Text testID={`${name} changes`} style={[Type.tiny, { color: palette.textMuted, width: 40 }]}>
        {changes.join(" ")}
      </Text>
    </>
  );
}
