import type { Ref } from "react";
import { Pressable as BasePressable, type PressableProps, type View } from "react-native";

import { type TapProps, useSingleTap } from "./doubleTap";

type Props = PressableProps & TapProps & { ref?: Ref<View> };

/** The area that takes a press; on the web it has more to do (see `pressable.web.tsx`). */
export function Pressable({ onPress, quick, meaning, ...props }: Props) {
  return <BasePressable {...props} onPress={useSingleTap(onPress, { quick, meaning })} />;
}
