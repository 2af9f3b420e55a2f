import { type ReactNode, useEffect, useRef, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, {
  type DerivedValue,
  Easing,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
} from "react-native-reanimated";
import { scheduleOnUI } from "react-native-worklets";

import { useI18n } from "@/i18n/language";

import { timing, useReducedMotion } from "./animate";
import { announce } from "./announce";
import { useOutOfReach } from "./outOfReach";
import { Pressable } from "./pressable";
import { type CardFrame, type CardSize, STACK_OVERLAP, stackDuration, stackFrames, stackProgress } from "./stackMath";
import { NightColor } from "./tones";
import { Type } from "./type";

export type StackTone = {
  fill: string;
  ink: string;
  muted: string;
  track: string;
  bar: string;
  accent: string;
  good: string;
  watch: string;
  border: string;
};

const lightTone = { ink: NightColor.lightInk, good: "#1F7A4A", watch: "#9A4A12", border: "transparent" };
const darkTone = {
  ink: "#FFFFFF",
  accent: "#F2B53A",
  good: "#7FD69A",
  watch: "#F2B36B",
  border: "rgba(255,255,255,0.10)",
};

/** The colours of a card; `track` to `watch` are for the meters and marks drawn on it. */
export const STACK_TONES = {
  lilac: {
    ...lightTone,
    fill: NightColor.accent,
    muted: "#4C4356",
    track: "rgba(40,36,46,0.14)",
    bar: "rgba(48,36,63,0.42)",
    accent: NightColor.onAccent,
  },
  lavender: {
    ...lightTone,
    fill: NightColor.lavender,
    muted: NightColor.lightMuted,
    track: "rgba(40,36,46,0.12)",
    bar: "rgba(116,85,142,0.45)",
    accent: NightColor.brand,
  },
  white: {
    fill: "#FFFFFF",
    ink: NightColor.lightInk,
    muted: NightColor.lightMuted,
    track: "#EDE8F2",
    bar: "#C9B6DA",
    accent: NightColor.brand,
    good: "#2F8F5B",
    watch: "#C0661A",
    border: "#E4DCEB",
  },
  plum: {
    ...darkTone,
    fill: NightColor.card,
    muted: NightColor.muted,
    track: "rgba(255,255,255,0.10)",
    bar: "rgba(201,182,218,0.55)",
  },
  violet: {
    ...darkTone,
    fill: "#3B2B58",
    muted: "#CFC6DA",
    track: "rgba(255,255,255,0.12)",
    bar: "rgba(201,182,218,0.6)",
  },
  gold: {
    fill: "#F2B53A",
    ink: "#30243F",
    muted: "#5B4524",
    track: "rgba(48,36,63,0.16)",
    bar: "rgba(48,36,63,0.45)",
    accent: "#30243F",
    good: "#1F6B40",
    watch: "#8A3A0A",
    border: "transparent",
  },
} satisfies Record<string, StackTone>;

export type StackItem = {
  key: string;
  title: string;
  /** A short text beside the title: a verdict, a count, a figure. */
  meta?: string;
  tone: keyof typeof STACK_TONES;
  content: ReactNode | ((tone: StackTone) => ReactNode);
};

type StackedCardsProps = {
  items: readonly StackItem[];
  /** The stack's name for screen readers. */
  label: string;
  defaultExpanded?: boolean;
  /** The stack stands on a dark background. */
  onDark?: boolean;
};

type Sizes = Record<string, Partial<CardSize>>;

function isMeasured(size: Partial<CardSize> | undefined): size is CardSize {
  "worklet";
  return size?.header !== undefined && size.full !== undefined;
}

const spokenTitle = ({ title, meta }: StackItem) => (meta ? `${title}, ${meta}` : title);

/** Titled cards tucked behind one another; they fan out into a column and close again. */
export function StackedCards({ items, label, defaultExpanded = false, onDark = false }: StackedCardsProps) {
  const { t } = useI18n();
  const [open, setOpen] = useState(defaultExpanded);
  const [measured, setMeasured] = useState(false);
  const count = items.length;
  const expanded = open || count < 2;
  const { frames, measure, move } = useStackMotion(items, defaultExpanded, setMeasured);

  const turn = (opening: boolean) => {
    move(opening);
    setOpen(opening);
    announce(t(opening ? "rvxStackOpened" : "rvxStackClosed"));
  };
  const toggle = () => turn(!expanded);
  // The same whether open or not, so that the cards don't re-render as they begin to move.
  const close = () => turn(false);
  const closeAction = t("rvxStackClose");
  const action = expanded ? closeAction : t("rvxStackOpen", { value0: count });
  const reach = useOutOfReach(!expanded);
  const shape = useAnimatedStyle(() => {
    const stack = frames.get();
    return { height: stack?.height ?? 0, opacity: stack ? 1 : 0 };
  });

  return (
    <View style={styles.stack}>
      <View>
        <Animated.View {...reach} style={shape}>
          {items.map((item, index) => (
            <StackCard
              key={item.key}
              item={item}
              index={index}
              frames={frames}
              onMeasure={measure}
              onClose={count > 1 ? close : undefined}
              closeHint={closeAction}
            />
          ))}
        </Animated.View>
        {expanded ? null : (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${label}: ${items.map(spokenTitle).join("; ")}`}
            accessibilityHint={action}
            accessibilityState={{ expanded: false, disabled: !measured }}
            disabled={!measured}
            onPress={toggle}
            style={[StyleSheet.absoluteFill, styles.cover]}
          />
        )}
      </View>
      {count > 1 ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={action}
          accessibilityState={{ expanded, disabled: !measured }}
          disabled={!measured}
          hitSlop={8}
          onPress={toggle}
          style={({ pressed }) => [styles.pill, onDark && styles.pillOnDark, pressed && styles.pressed]}
        >
          <Text style={[Type.captionStrong, { color: onDark ? NightColor.accent : NightColor.brand }]}>
            {action} {expanded ? "⌃" : "⌄"}
          </Text>
        </Pressable>
      ) : null}
    </View>
  );
}

type StackFrames = { frames: CardFrame[]; height: number };

/**
 * Moves the cards on the animation thread: one clock drives every seam, so a turn in mid-move takes each from where it
 * stands.
 */
function useStackMotion(items: readonly StackItem[], open: boolean, onMeasured: (measured: boolean) => void) {
  const reduced = useReducedMotion();
  const keyList = JSON.stringify(items.map(({ key }) => key));
  const keys = useSharedValue<string[]>(JSON.parse(keyList));
  const sizes = useSharedValue<Sizes>({});
  const start = open ? 1 : 0;
  const seams = useSharedValue<{ from: number[]; target: number }>({ from: items.map(() => start), target: start });
  /** Milliseconds since the last turn. */
  const clock = useSharedValue(0);

  useEffect(() => {
    keys.set(JSON.parse(keyList));
  }, [keyList, keys]);

  const frames = useDerivedValue<StackFrames | null>(() => {
    const cards = keys.get().map((key) => sizes.get()[key]);
    if (!cards.every(isMeasured)) return null;
    const { from, target } = seams.get();
    return stackFrames(cards, stackProgress(clock.get(), from, target, cards.length));
  });

  const known = useRef<Sizes>({});
  const measure = (key: string, size: Partial<CardSize>) => {
    const merged = { ...known.current[key], ...size };
    if (merged.header === known.current[key]?.header && merged.full === known.current[key]?.full) return;
    known.current = { ...known.current, [key]: merged };
    sizes.set(known.current);
    onMeasured(items.every((item) => isMeasured(known.current[item.key])));
  };

  const move = (opening: boolean) => {
    const count = items.length;
    const duration = stackDuration(count);
    const target = opening ? 1 : 0;
    scheduleOnUI(() => {
      "worklet";
      const { from, target: before } = seams.get();
      seams.set({ from: stackProgress(clock.get(), from, before, count), target });
      clock.set(0);
      clock.set(reduced ? duration : timing(duration, duration, Easing.linear));
    });
  };
  return { frames, measure, move };
}

type StackCardProps = {
  item: StackItem;
  index: number;
  frames: DerivedValue<StackFrames | null>;
  onMeasure(key: string, size: Partial<CardSize>): void;
  /** Makes the header a button that closes the stack. */
  onClose?: () => void;
  closeHint: string;
};

function StackCard({ item, index, frames, onMeasure, onClose, closeHint }: StackCardProps) {
  const { key, title, meta, content } = item;
  const tone = STACK_TONES[item.tone];
  const place = useAnimatedStyle(() => frames.get()?.frames[index] ?? { top: 0, height: 0 });
  const header = (
    <View
      onLayout={({ nativeEvent }) => onMeasure(key, { header: Math.ceil(nativeEvent.layout.height) })}
      style={styles.header}
    >
      <Text numberOfLines={2} style={[styles.title, { color: tone.ink }]}>
        {title}
      </Text>
      {meta ? (
        <Text numberOfLines={1} style={[Type.captionStrong, { color: tone.muted }]}>
          {meta}
        </Text>
      ) : null}
    </View>
  );
  return (
    <Animated.View style={[styles.card, { backgroundColor: tone.fill, borderColor: tone.border }, place]}>
      <View
        onLayout={({ nativeEvent }) =>
          onMeasure(key, { full: Math.ceil(nativeEvent.layout.height + 2 * StyleSheet.hairlineWidth) })
        }
        style={styles.whole}
      >
        {onClose ? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={spokenTitle(item)}
            accessibilityHint={closeHint}
            accessibilityState={{ expanded: true }}
            onPress={onClose}
            style={styles.headerKey}
          >
            {header}
          </Pressable>
        ) : (
          header
        )}
        <View style={styles.body}>{typeof content === "function" ? content(tone) : content}</View>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  stack: { gap: 10 },
  cover: { borderRadius: STACK_OVERLAP },
  card: {
    position: "absolute",
    left: 0,
    right: 0,
    borderRadius: STACK_OVERLAP,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: "hidden",
  },
  // Laid out at its own height, so that it can be measured while the card shows only part of it.
  whole: { position: "absolute", top: 0, left: 0, right: 0 },
  header: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 54,
    paddingHorizontal: 18,
    paddingVertical: 14,
  },
  // The card would clip an outline around the focused header.
  headerKey: { borderRadius: STACK_OVERLAP, outlineOffset: -3 },
  title: { ...Type.subheading, flex: 1 },
  body: { gap: 12, paddingHorizontal: 18, paddingBottom: 18 },
  pill: {
    alignSelf: "center",
    borderRadius: 999,
    paddingHorizontal: 14,
    paddingVertical: 6,
    backgroundColor: "rgba(116,85,142,0.12)",
  },
  pillOnDark: { backgroundColor: "rgba(201,182,218,0.16)" },
  pressed: { opacity: 0.75 },
});
