import { Text } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

export default function Index() {
  return (
    <Animated.View entering={FadeIn}>
      <Text accessibilityRole="header">Hello</Text>
    </Animated.View>
  );
}
