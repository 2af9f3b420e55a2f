import { Stack } from "expo-router";
import { type ComponentProps, useMemo } from "react";
import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import type { AccessRules } from "@/lib/app/accessRules";
import { navigationLayout } from "@/lib/app/navigationLayout";
import { type Features, useFeatures } from "@/lib/features/features";
import { usePalette } from "@/ui/theme";

import { screenLayout } from "./screenLayout";

type ScreenOptions = ComponentProps<typeof Stack.Screen>["options"];
type Visitor = { access: AccessRules; signedIn: boolean; recording: boolean; features: Features };
type Group = { open: (visitor: Visitor) => boolean; screens: readonly string[] };

/** In this order: where "/" is closed, the first open screen shows. A screen that is missing here is open to everybody. */
export const GROUPS: readonly Group[] = [
  {
    open: ({ access }) => access.canUseApp,
    screens: [
      "(tabs)",
      "sleep-lab",
      "account",
      "account-data",
      "bedtime-reminder",
      "recipe-editor",
      "life-plan",
      "ai-profile",
      "night-summary",
      "check-in",
      "sleeper/[id]",
      "recipe/[id]",
      "ip-box",
      "ip-shop",
      "companion",
      "announcements",
      "campaigns",
      "highlight/[id]",
      "history",
      "info",
      "email-settings",
      "personality",
      "invite",
      "rewards",
      "share-night",
      "share-review",
      "sup",
      "sup-history",
      "weekly-review",
      "review/[period]",
      "wellness",
      "wellness-settings",
      "wellness-board",
      "wellness-report",
    ],
  },
  { open: ({ access, signedIn }) => access.canUseApp && signedIn, screens: ["social-sharing"] },
  {
    open: ({ access, features }) => access.canUseApp && features.battles,
    screens: ["battle/[id]", "battle/leaders/[id]", "battle/share/[id]"],
  },
  {
    open: ({ access, features }) => access.canUseApp && features.shop,
    screens: ["sup-card/makeup", "sup-card/erase"],
  },
  {
    open: ({ access, features }) => access.canUseApp && features.dorms,
    screens: ["dorm/[id]", "dorm/create", "dorm/join", "dorm/poster"],
  },
  { open: ({ access }) => access.hasAccess && !access.showLaunch, screens: ["buddy"] },
  { open: ({ access }) => access.canOpenLaunch, screens: ["launch"] },
  { open: ({ access }) => access.canSignIn, screens: ["login"] },
  // Whoever loses their sign-in during a night can still end it, and its alarm.
  { open: ({ access, recording }) => access.canUseApp || recording, screens: ["sleep"] },
  {
    open: () => true,
    screens: ["language", "appearance", "auth/callback", "account-deletion"],
  },
];

const CLEAR = { backgroundColor: "transparent" } as const;

const SPECIAL_OPTIONS: Record<string, ScreenOptions> = {
  "night-summary": ({ route }) => ({
    presentation: "transparentModal",
    contentStyle: CLEAR,
    animation: route.params && "wake" in route.params ? "none" : "fade",
  }),
  "check-in": { presentation: "transparentModal", contentStyle: CLEAR, animation: "fade" },
  launch: { animation: "fade" },
};

/** With another value of its parameter, each of these opens on top of itself instead of changing in place. */
const TOLD_APART_BY: Partial<Record<string, string>> = { "night-summary": "id", info: "topic" };

function screenId(name: string) {
  const parameter = TOLD_APART_BY[name];
  return parameter ? (_name: string, params: Record<string, unknown>) => String(params[parameter]) : undefined;
}

export function GuardedStack({ access, signedIn, recording }: Omit<Visitor, "features">) {
  const features = useFeatures();
  const palette = usePalette();
  const { width, height } = useWindowDimensions();
  const { pageWidth } = navigationLayout(width, height, useSafeAreaInsets());

  const common = useMemo(
    () => ({
      headerShown: false,
      contentStyle: { backgroundColor: palette.bg, width: "100%", maxWidth: pageWidth, alignSelf: "center" } as const,
    }),
    [palette, pageWidth],
  );
  return (
    <Stack screenLayout={screenLayout} screenOptions={common}>
      {GROUPS.map(({ open, screens }) => (
        <Stack.Protected key={screens[0]} guard={open({ access, signedIn, recording, features })}>
          {screens.map((name) => (
            <Stack.Screen
              key={name}
              name={name}
              options={name === "(tabs)" ? { contentStyle: { backgroundColor: palette.bg } } : SPECIAL_OPTIONS[name]}
              // One summary for each night, however often it is asked for.
              dangerouslySingular={screenId(name)}
            />
          ))}
        </Stack.Protected>
      ))}
    </Stack>
  );
}
