/** The colour scheme of what the platform itself draws: keyboards, menus, scroll bars and the window behind the app. */
export type Appearance = {
  /** "system" follows the device. */
  setColorScheme(preference: "system" | "light" | "dark"): void;
  setBackgroundColor(color: string): Promise<void>;
};
