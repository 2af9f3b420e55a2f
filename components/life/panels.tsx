import { View, type ViewProps } from "react-native";

import { SurfaceAppearance } from "@/ui/theme";

import { look } from "./lifeLook";

/** A dark card; the controls on it draw for the night. */
export function NightPanel({ style, ...view }: ViewProps) {
  return (
    <SurfaceAppearance surface="night">
      <View {...view} style={[look.nightPanel, style]} />
    </SurfaceAppearance>
  );
}

/** A white card; the controls on it draw for the day. */
export function DayPanel({ style, ...view }: ViewProps) {
  return (
    <SurfaceAppearance surface="day">
      <View {...view} style={[look.dayPanel, style]} />
    </SurfaceAppearance>
  );
}
