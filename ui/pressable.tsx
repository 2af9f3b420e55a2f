import type { Ref } from "react";
import { Pressable as BasePressable, type PressableProps, type View } from "react-native";

import { type Quick, useSingleTap } from "./doubleTap";

type Props = PressableProps & Quick & { ref?: Ref<View> };

/** The area that takes a press; on the web it has more to do (see `pressable.web.tsx`). */
export function Pressable({ onPress, quick, ...props }: Props) {
  return <BasePressable {...props} onPress={useSingleTap(onPress, quick)} />;
}
