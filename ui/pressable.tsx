/** The area that takes a press; on the web it has more to do (see `pressable.web.tsx`). */
export { Pressable } from "react-native";
