import { useState } from "react";
import { Text } from "react-native";

import { AlarmTimePicker } from "@/ui/alarmTimePicker";
import { Button } from "@/ui/button";
import { usePalette } from "@/ui/theme";
import { TimeWheel } from "@/ui/timeWheel";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

export default function Times() {
  const palette = usePalette();
  const [time, setTime] = useState(new Date(2024, 1, 29, 7, 58));
  const [open, setOpen] = useState(false);
  return (
    <>
      <Exhibit title="One time on both clocks">
        <TimeWheel value={time} onChange={setTime} hour12 />
        <TimeWheel value={time} onChange={setTime} hour12={false} minuteStep={5} />
        <Text testID="time" style={[Type.tiny, { color: palette.textMuted }]}>
          {time.toString()}
        </Text>
      </Exhibit>
      <Exhibit title="Alarm time picker">
        <Button size="compact" label="Set an alarm" onPress={() => setOpen(true)} />
        {open ? (
          <AlarmTimePicker
            value={time}
            onSave={(alarm) => {
              setTime(alarm);
              setOpen(false);
            }}
            onCancel={() => setOpen(false)}
          />
        ) : null}
      </Exhibit>
    </>
  );
}
