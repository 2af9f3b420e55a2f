import { type GestureResponderEvent, type PointerEvent, useWindowDimensions, type ViewProps } from "react-native";
import { type SharedValue, useSharedValue } from "react-native-reanimated";

import { spring, timing } from "@/ui/animate";

const LEAN = { damping: 16, stiffness: 90 };

type TouchLean = {
  px: SharedValue<number>;
  py: SharedValue<number>;
  /** For the view that tracks touches; its children still receive them. */
  watch: ViewProps;
};

/** Where a finger is, or at a desk the mouse: from -1 to 1 across the window, and back to 0 once it has gone. */
export function useTouchLean(on: boolean): TouchLean {
  const { width, height } = useWindowDimensions();
  const px = useSharedValue(0);
  const py = useSharedValue(0);
  if (!on) return { px, py, watch: {} };

  const lean = (x: number, y: number) => {
    px.set(spring((x / width - 0.5) * 2, LEAN));
    py.set(spring((y / height - 0.5) * 2, LEAN));
  };
  const touched = ({ nativeEvent }: GestureResponderEvent) => {
    const { pageX, pageY } = nativeEvent.touches[0] ?? nativeEvent;
    lean(pageX, pageY);
  };
  const rest = () => {
    px.set(timing(0, 1400));
    py.set(timing(0, 1400));
  };
  return {
    px,
    py,
    watch: {
      onTouchStart: touched,
      onTouchMove: touched,
      onTouchEnd: rest,
      onTouchCancel: rest,
      onPointerMove({ nativeEvent }: PointerEvent) {
        if (nativeEvent.pointerType === "mouse") lean(nativeEvent.clientX, nativeEvent.clientY);
      },
      onPointerLeave: rest,
    },
  };
}
