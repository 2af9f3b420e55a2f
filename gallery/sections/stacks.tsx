import { useState } from "react";
import { Text, View } from "react-native";

import { Button } from "@/ui/button";
import { StackedCards, type StackItem, type StackTone } from "@/ui/stackedCards";
import { useAppearance } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

const tones = ["lilac", "lavender", "white", "plum", "violet", "gold"] as const;

function Meter({ tone, share }: { tone: StackTone; share: number }) {
  return (
    <View style={{ height: 8, borderRadius: 4, backgroundColor: tone.track }}>
      <View style={{ height: 8, borderRadius: 4, width: `${share * 100}%`, backgroundColor: tone.bar }} />
    </View>
  );
}

const cards: StackItem[] = tones.map((tone, index) => ({
  key: tone,
  tone,
  title: index === 2 ? "平日と週末の就寝時刻のずれと、その週の睡眠の深さについて" : `A card in ${tone}`,
  meta: index % 2 ? `${index + 3} nights` : undefined,
  content: (colours) => (
    <>
      <Text style={[Type.body, { color: colours.ink }]}>You fell asleep earlier on most nights of the week.</Text>
      <Meter tone={colours} share={0.3 + index / 10} />
      <Text style={[Type.captionStrong, { color: colours.good }]}>+12 min</Text>
      <Text style={[Type.captionStrong, { color: colours.watch }]}>Two late coffees</Text>
    </>
  ),
}));

export default function Stacks() {
  const { palette, scheme } = useAppearance();
  const onDark = scheme === "dark";
  const [count, setCount] = useState(4);
  return (
    <>
      <Exhibit title="Six tones, closed" row={false}>
        <StackedCards label="This week" items={cards} onDark={onDark} />
        <Text style={[Type.body, { color: palette.text }]}>What follows the stack moves along.</Text>
      </Exhibit>
      <Exhibit title="Open from the start; cards come and go" row={false}>
        <Button size="compact" label="One more" onPress={() => setCount((count % 6) + 1)} />
        <StackedCards label="Findings" items={cards.slice(0, count)} defaultExpanded onDark={onDark} />
      </Exhibit>
      <Exhibit title="One card, and none" row={false}>
        <StackedCards label="One" items={cards.slice(3, 4)} />
        <StackedCards label="None" items={[]} />
      </Exhibit>
      <Exhibit title="On a dark background" surface="night" row={false}>
        <StackedCards label="Tonight" items={cards.slice(3, 6)} onDark />
      </Exhibit>
    </>
  );
}
