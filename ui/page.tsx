import { useIsFocused } from "expo-router";
import { StatusBar } from "expo-status-bar";
import type { ReactNode, Ref } from "react";
import {
  KeyboardAvoidingView,
  Platform,
  RefreshControl,
  type ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { type Edge, SafeAreaView } from "react-native-safe-area-context";

import { ScreenHeader, type ScreenHeaderProps } from "./screenHeader";
import { ScrollArea } from "./scrollArea";
import { MaxAppWidth, Spacing, SurfaceAppearance, usePalette } from "./theme";
import { type Surface, useSurface } from "./tones";
import { useManualRefresh } from "./useManualRefresh";

type FrameProps = Omit<ScreenHeaderProps, "style"> & {
  /** In place of the header that `title` gives; it stands within the margins and doesn't scroll. */
  header?: ReactNode;
  /** Stays at the foot, above the keyboard. */
  footer?: ReactNode;
  /** Fills the page behind everything else. */
  backdrop?: ReactNode;
  /** Keeps the page, its controls and the status bar light or dark in either appearance. */
  surface?: Surface;
  background?: string;
  /** The safe areas to keep clear; all four unless named. */
  edges?: readonly Edge[];
  margin?: number;
};

type ContentProps = {
  gap?: number;
  contentStyle?: StyleProp<ViewStyle>;
  /** Pull to refresh; the spinner stays until the returned promise settles. */
  onRefresh?: () => unknown;
};

/** For a page above the tab bar, which keeps the foot clear itself. */
export const TAB_EDGES: readonly Edge[] = ["top"];

export type PageProps = FrameProps &
  ContentProps & {
    children?: ReactNode;
    scroll?: boolean;
    scrollRef?: Ref<ScrollView>;
    scrollProps?: ScrollViewProps;
  };

/** The frame of a screen: a header, and below it one column that scrolls. */
export function Page(props: PageProps) {
  const { children, scroll = true, scrollRef, scrollProps } = props;
  const scrolling = useScrolling(props);
  return (
    <Frame {...props}>
      {scroll ? (
        <ScrollArea ref={scrollRef} {...scrolling} {...scrollProps}>
          {children}
        </ScrollArea>
      ) : (
        <View style={[styles.fill, spacing(props), props.contentStyle]}>{children}</View>
      )}
    </Frame>
  );
}

function spacing({ margin = Spacing.four, gap = Spacing.three }: FrameProps & ContentProps) {
  return { paddingHorizontal: margin, gap };
}

function useScrolling(page: FrameProps & ContentProps) {
  const { brand } = useSurface(page.surface).palette;
  const refresh = useManualRefresh(() => page.onRefresh?.());
  return {
    contentContainerStyle: [styles.content, spacing(page), page.contentStyle],
    keyboardShouldPersistTaps: "handled",
    refreshControl: page.onRefresh && <RefreshControl {...refresh} colors={[brand]} tintColor={brand} />,
    showsVerticalScrollIndicator: false,
  } satisfies ScrollViewProps;
}

function Frame({ surface = "auto", ...frame }: FrameProps & { children: ReactNode }) {
  return (
    <SurfaceAppearance surface={surface}>
      {surface !== "auto" && <SurfaceStatusBar surface={surface} />}
      <Column {...frame} />
    </SurfaceAppearance>
  );
}

function SurfaceStatusBar({ surface }: { surface: Surface }) {
  return useIsFocused() ? <StatusBar style={surface === "night" ? "light" : "dark"} /> : null;
}

function Column(props: FrameProps & { children: ReactNode }) {
  const { title, back = true, onBack, right, sideWidth, footer, backdrop, edges, margin = Spacing.four } = props;
  const { bg } = usePalette();
  const header =
    props.header ??
    (title !== undefined && (
      <ScreenHeader back={back} onBack={onBack} right={right} sideWidth={sideWidth} title={title} />
    ));
  return (
    <View style={[styles.fill, { backgroundColor: props.background ?? bg }]}>
      {backdrop}
      <KeyboardAvoidingView behavior={Platform.OS === "web" ? undefined : "padding"} style={styles.fill}>
        <SafeAreaView edges={edges} style={styles.fill}>
          <View style={styles.column}>
            {header ? <View style={{ paddingHorizontal: margin }}>{header}</View> : null}
            {props.children}
            {footer ? <View style={[styles.footer, { paddingHorizontal: margin }]}>{footer}</View> : null}
          </View>
        </SafeAreaView>
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { flex: 1, width: "100%", maxWidth: MaxAppWidth, alignSelf: "center" },
  content: { flexGrow: 1, paddingBottom: 32 },
  footer: { gap: Spacing.two, paddingVertical: 12 },
});
