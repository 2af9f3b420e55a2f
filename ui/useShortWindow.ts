import { useWindowDimensions } from "react-native";

/** Low windows get smaller pictures and tighter rows. */
export const useShortWindow = () => useWindowDimensions().height < 760;
