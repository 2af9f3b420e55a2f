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
  const [alarm, setAlarm] = useState(new Date(2024, 1, 29, 7, 58));
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <Exhibit title="On a 12-hour clock, and on a 24-hour one in steps of 5 minutes">
        <Clock hour12 />
        <Clock hour12={false} minuteStep={5} />
      </Exhibit>
      <Exhibit title="Alarm time picker">
        <Button size="compact" label="Set an alarm" onPress={() => setOpen(true)} />
        <Text testID="alarm" style={[Type.tiny, { color: palette.textMuted }]}>
          {alarm.toString()}
        </Text>
        {open ? (
          <AlarmTimePicker
            value={alarm}
            onSave={(time) => {
              setAlarm(time);
              close();
            }}
            onCancel={close}
          />
        ) : null}
      </Exhibit>
    </>
  );
}

function Clock(settings: { hour12: boolean; minuteStep?: number }) {
  const [time, setTime] = useState(new Date(2024, 1, 29, 7, 58));
  return <TimeWheel value={time} onChange={setTime} {...settings} />;
}
