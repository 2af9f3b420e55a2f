import { useWindowDimensions } from "react-native";

/** Low windows get smaller pictures. */
export const useShortWindow = () => useWindowDimensions().height < 760;
