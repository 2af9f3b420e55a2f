import { useState } from "react";
import { StyleSheet } from "react-native";

import { Button } from "@/ui/button";
import { ProgressBadge, ProgressHeader, PROGRESS_LOOK } from "@/ui/progressHeader";
import { TickMark } from "@/ui/tick";

import { Exhibit } from "../exhibit";

export default function Progress() {
  const [done, setDone] = useState(8);
  const total = 12;
  const label = `${done} of ${total}`;
  return (
    <>
      <Exhibit title="Header" row={false}>
        <ProgressHeader done={done} total={total} kicker="TONIGHT" caption="Four steps before bed" label={label} />
        <ProgressHeader
          done={done}
          total={total}
          kicker="今夜の睡眠準備チェックリスト、寝る前にすること"
          caption="寝る前の準備があと少し残っています。明かりを落として、深呼吸をして、ゆっくり休みましょう。今日もお疲れさまでした。"
          look={PROGRESS_LOOK.dark}
          label={label}
          trailing={<TickMark checked={done >= total} size={30} fill="#C9B6DA" ink="#30243F" style={styles.tick} />}
        />
      </Exhibit>
      <Exhibit title="The same as a badge; press to go on">
        <ProgressBadge done={done} total={total} label={label} />
        <Button size="compact" label="−1" onPress={() => setDone(Math.max(0, done - 1))} />
        <Button size="compact" label="+1" onPress={() => setDone(done + 1)} />
        <Button size="compact" label="All" onPress={() => setDone(total)} />
        <Button size="compact" label="None" onPress={() => setDone(0)} />
      </Exhibit>
      <Exhibit title="Nothing to do, none done, finished, more than there was" row={false}>
        <ProgressHeader done={0} total={0} kicker="EMPTY" label="0 of 0" />
        <ProgressHeader done={0} total={5} kicker="NEW" label="0 of 5" />
        <ProgressHeader done={5} total={5} kicker="FINISHED" label="5 of 5" />
        <ProgressHeader done={7} total={5} kicker="MORE" label="5 of 5" />
      </Exhibit>
      <Exhibit title="Badges on a night surface" surface="night">
        {[0, 1, 3, 5].map((count) => (
          <ProgressBadge key={count} done={count} total={5} label={`${count} of 5`} />
        ))}
      </Exhibit>
    </>
  );
}

const styles = StyleSheet.create({ tick: { borderWidth: 1.5, borderColor: "#C9B6DA" } });
