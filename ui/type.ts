import type { TextStyle } from "react-native";

export const TypeSize = {
  display: 38,
  title: 30,
  heading: 22,
  subheading: 17,
  body: 15,
  caption: 13,
  micro: 12,
  tiny: 11,
} as const;

export const TypeWeight = { regular: "600", strong: "800", heavy: "900" } as const;

type TextLook = Required<Pick<TextStyle, "fontSize" | "lineHeight" | "fontWeight">> & Pick<TextStyle, "fontVariant">;

const tabular: Pick<TextStyle, "fontVariant"> = { fontVariant: ["tabular-nums"] };

function look(fontSize: number, lineHeight: number, fontWeight: TextLook["fontWeight"]): TextLook {
  return { fontSize, lineHeight, fontWeight };
}

const { regular, strong, heavy } = TypeWeight;

/** Text styles without colour: lay a colour of the palette over them. */
export const Type = {
  display: { ...look(TypeSize.display, 44, heavy), ...tabular },
  title: look(TypeSize.title, 36, heavy),
  heading: look(TypeSize.heading, 28, heavy),
  subheading: look(TypeSize.subheading, 22, strong),
  body: look(TypeSize.body, 21, regular),
  bodyStrong: look(TypeSize.body, 21, strong),
  caption: look(TypeSize.caption, 18, regular),
  captionStrong: look(TypeSize.caption, 18, strong),
  micro: look(TypeSize.micro, 16, regular),
  microStrong: look(TypeSize.micro, 16, strong),
  tiny: { ...look(TypeSize.tiny, 14, "700"), ...tabular },
  label: look(TypeSize.subheading, 22, strong),
  labelCompact: look(TypeSize.body, 20, strong),
  /** Laid over another style to draw a number. */
  figure: { fontWeight: heavy, ...tabular },
} as const;

export const ButtonMetrics = {
  height: 52,
  compactHeight: 40,
  radius: 999,
  paddingX: 24,
  compactPaddingX: 16,
  textPaddingX: 8,
  gap: 8,
  iconKey: 40,
  iconKeyCompact: 36,
  touchTarget: 44,
  pressScale: 0.97,
  iconPressScale: 0.92,
  disabledOpacity: 0.45,
  secondaryBorder: 1.5,
} as const;

/** The touch margin that makes a control of this size a full target for a finger. */
export function touchSlop(size: number) {
  const inset = Math.max(0, Math.ceil((ButtonMetrics.touchTarget - size) / 2));
  return { top: inset, bottom: inset, left: inset, right: inset };
}
