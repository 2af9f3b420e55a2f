import { MaxAppWidth } from "@/ui/theme";

export type Insets = { top?: number; bottom?: number; left?: number; right?: number };

/** Where the app's navigation and its pages stand in the window; all lengths in points. */
export type NavigationLayout = {
  /** The side rail replaces the bottom bar. */
  rail: boolean;
  /** The widest page outside the tabs. */
  pageWidth: number;
  /** The tabs' content and the bottom bar; the rail keeps its room free beside it. */
  frameWidth: number;
  frameLeft: number;
  railBottom: number;
  railRight: number;
  /** The rail in the window; worked out also while the bar shows. */
  railRect: { x: number; y: number; width: number; height: number };
};

export const BottomNavigation = { height: 74, padding: 8, horizontalPadding: 10 } as const;

export const NavigationRail = { width: 80, gutter: 12, padding: 8, itemHeight: 60, itemCount: 4 } as const;

export const navigationRailHeight = NavigationRail.itemHeight * NavigationRail.itemCount + 2 * NavigationRail.padding;

const RAIL_MIN_WIDTH = 720;
const RAIL_MIN_HEIGHT = 480;
const RAIL_MARGIN = 16;

export function navigationLayout(
  width: number,
  height: number,
  { top = 0, bottom = 0, left = 0, right = 0 }: Insets = {},
): NavigationLayout {
  const side = Math.max(left, right);
  const usable = Math.max(0, width - 2 * side);
  const railBottom = Math.max(RAIL_MARGIN, bottom);
  const railRight = side + NavigationRail.gutter;
  const rail =
    usable >= RAIL_MIN_WIDTH &&
    height >= RAIL_MIN_HEIGHT &&
    height - top - railBottom >= navigationRailHeight + RAIL_MARGIN;

  const pageWidth = Math.min(usable, MaxAppWidth);
  const railSpan = NavigationRail.width + 2 * NavigationRail.gutter;
  const frameWidth = rail ? Math.min(pageWidth, Math.max(0, usable - 2 * railSpan)) : pageWidth;
  return {
    rail,
    pageWidth,
    frameWidth,
    frameLeft: (width - frameWidth) / 2,
    railBottom,
    railRight,
    railRect: {
      x: width - railRight - NavigationRail.width,
      y: height - railBottom - navigationRailHeight,
      width: NavigationRail.width,
      height: navigationRailHeight,
    },
  };
}
