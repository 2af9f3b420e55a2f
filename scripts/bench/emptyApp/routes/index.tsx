/*
 * Shows one heading inside an animated view, and nothing else.
 */
import { Text } from "react-native";
import Animated from "react-native-reanimated";

export default function Index() {
  return (
    <Animated.View>
      <Text accessibilityRole="header">Hello</Text>
    </Animated.View>
  );
}
