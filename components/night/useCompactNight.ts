import { useWindowDimensions } from "react-native";

/** In a low window the sleep screen tightens up, so that its warnings and counters show without scrolling. */
export const useCompactNight = () => useWindowDimensions().height < 700;
