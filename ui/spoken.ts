import { Platform } from "react-native";

/** Reads a view out as `label`, in place of what it shows from frame to frame. */
export function spokenAs(label: string | undefined) {
  if (label === undefined) return null;
  // Browsers read a label only on an element with a role, and have none for a plain text.
  const accessibilityRole = Platform.OS === "web" ? ("image" as const) : ("text" as const);
  return { accessible: true, accessibilityRole, accessibilityLabel: label };
}

/** For a named `Image`. In a browser the `img` inside has role and name, and a role on its wrapper would have no name. */
export const IMAGE_ROLE = Platform.OS === "web" ? undefined : "image";
