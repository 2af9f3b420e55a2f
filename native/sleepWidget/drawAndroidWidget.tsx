import { FlexWidget, type TextWidgetStyle, TextWidget } from "react-native-android-widget";

import type { SleepWidgetProps } from "./types";

const WHITE = "#FFFFFF";
const MUTED = "#C1BACB";
/** From here on a widget is four cells wide. */
const WIDE = 250;

const number = (fontSize: number): TextWidgetStyle => ({ fontSize, fontWeight: "bold", color: WHITE });
const label = (fontSize: number, color: typeof WHITE | typeof MUTED = MUTED): TextWidgetStyle => ({
  fontSize,
  fontWeight: "500",
  color,
});

/** The streak alone where there is room for large figures, else the night as well. */
export function drawAndroidWidget(props: SleepWidgetProps | null, width: number) {
  const page = {
    width: "match_parent",
    height: "match_parent",
    padding: 16,
    borderRadius: 24,
    backgroundColor: "#221935",
  } as const;
  if (!props) {
    return (
      <FlexWidget clickAction="OPEN_APP" style={{ ...page, alignItems: "center", justifyContent: "center" }}>
        <TextWidget text="Zevivu" style={number(18)} />
      </FlexWidget>
    );
  }

  const { streak, streakLabel, streakUnit, kicker, value, scoreMax, caption, url } = props;
  const open = { clickAction: "OPEN_URI", clickActionData: { uri: url } };
  if (width >= WIDE) {
    return (
      <FlexWidget {...open} style={{ ...page, justifyContent: "center" }}>
        <TextWidget text={streak} style={number(46)} />
        <TextWidget text={streakLabel} style={label(16)} />
      </FlexWidget>
    );
  }
  return (
    <FlexWidget {...open} style={page}>
      <FlexWidget style={{ flexDirection: "row", alignItems: "flex-end", flexGap: 4 }}>
        <TextWidget text="🔥" style={label(12)} />
        <TextWidget text={streakLabel} style={label(12, WHITE)} />
        <TextWidget text={streak} style={number(16)} />
        <TextWidget text={streakUnit} style={label(12)} />
      </FlexWidget>
      {kicker ? <TextWidget text={kicker} style={label(11)} /> : null}
      {value ? (
        <FlexWidget style={{ flexDirection: "row", alignItems: "flex-end", flexGap: 2 }}>
          <TextWidget text={value} style={number(32)} />
          {scoreMax ? <TextWidget text={`/${scoreMax}`} style={label(14)} /> : null}
        </FlexWidget>
      ) : null}
      {caption ? <TextWidget text={caption} style={label(12)} /> : null}
    </FlexWidget>
  );
}
