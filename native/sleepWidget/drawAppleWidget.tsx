import { HStack, Spacer, Text, VStack } from "@expo/ui/swift-ui";
import { containerBackground, font, foregroundStyle, frame, widgetURL } from "@expo/ui/swift-ui/modifiers";
import type { WidgetEnvironment } from "expo-widgets";

import type { SleepWidgetProps } from "./types";

/** This function is serialized for the widget, so it can use nothing from outside its body. */
export function SleepWidgetLayout(props: SleepWidgetProps, { widgetFamily }: WidgetEnvironment) {
  "widget";
  const { streak, streakLabel, streakUnit, kicker, value, scoreMax, caption, url } = props;
  const white = foregroundStyle("#FFFFFF");
  const muted = foregroundStyle("#C1BACB");
  const number = (size: number) => font({ size, weight: "bold", design: "rounded" });
  const label = (size: number) => font({ size, weight: "medium", design: "rounded" });
  const wholeWidget = 1_000;
  const surface = [containerBackground("#221935", "widget"), widgetURL(url)];

  switch (widgetFamily) {
    case "accessoryInline":
      return <Text modifiers={[label(14), ...surface]}>{`${streak} ${streakLabel}`}</Text>;
    case "accessoryCircular":
      return <Text modifiers={[number(18), white, ...surface]}>{streak}</Text>;
    case "systemSmall":
      return (
        <VStack
          alignment="leading"
          spacing={2}
          modifiers={[frame({ maxWidth: wholeWidget, maxHeight: wholeWidget, alignment: "topLeading" }), ...surface]}
        >
          <HStack alignment="bottom" spacing={4}>
            <Text modifiers={[label(12)]}>🔥</Text>
            <Text modifiers={[label(12), white]}>{streakLabel}</Text>
            <Text modifiers={[number(16), white]}>{streak}</Text>
            <Text modifiers={[label(12), muted]}>{streakUnit}</Text>
          </HStack>
          {kicker ? <Text modifiers={[label(11), muted]}>{kicker}</Text> : null}
          {value ? (
            <HStack alignment="lastTextBaseline" spacing={2}>
              <Text modifiers={[number(32), white]}>{value}</Text>
              {scoreMax ? <Text modifiers={[label(14), muted]}>{`/${scoreMax}`}</Text> : null}
            </HStack>
          ) : null}
          {caption ? <Text modifiers={[label(12), muted]}>{caption}</Text> : null}
          <Spacer />
        </VStack>
      );
    case "systemMedium":
      return (
        <HStack modifiers={surface}>
          <VStack alignment="leading" modifiers={[frame({ maxWidth: 148, alignment: "leading" })]}>
            <Text modifiers={[number(46), white]}>{streak}</Text>
            <Text modifiers={[label(16), muted]}>{streakLabel}</Text>
          </VStack>
          <Spacer />
        </HStack>
      );
    default:
      return (
        <VStack modifiers={surface}>
          <Text modifiers={[number(20), white]}>{streak}</Text>
          <Text modifiers={[label(12), muted]}>{streakLabel}</Text>
        </VStack>
      );
  }
}
