import { Stack } from "expo-router";
import { type ComponentProps, useMemo } from "react";
import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import type { AccessRules } from "@/lib/app/accessRules";
import { type Href, MODALS } from "@/lib/app/navigation";
import { navigationLayout } from "@/lib/app/navigationLayout";
import type { Features } from "@/lib/features/features";
import { type Palette, usePalette } from "@/ui/theme";

import { screenLayout } from "./screenLayout";

type ScreenOptions = ComponentProps<typeof Stack.Screen>["options"];
type Visitor = { access: AccessRules; signedIn: boolean; recording: boolean; features: Features };
type Group = {
  open: (visitor: Visitor) => boolean;
  screens: readonly string[];
  /** Where somebody starts to whom no group above is open. */
  entrance?: Href;
};

/** In this order: the router shows the first screen that is open. One that is missing here is open to everybody. */
export const GROUPS: readonly Group[] = [
  {
    open: ({ access }) => access.canUseApp,
    entrance: "/",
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
  { open: ({ access }) => access.hasAccess && !access.showLaunch, entrance: "/buddy", screens: ["buddy"] },
  { open: ({ access }) => access.canOpenLaunch, entrance: "/launch", screens: ["launch"] },
  { open: ({ access }) => access.canSignIn, entrance: "/login", screens: ["login"] },
  // Whoever loses their sign-in during a night can still end it, and its alarm.
  { open: ({ access, recording }) => access.canUseApp || recording, screens: ["sleep"] },
  {
    open: () => true,
    screens: ["language", "appearance", "auth/callback", "account-deletion"],
  },
];

/** The first screen that is open to this person. */
export function wayIn(visitor: Visitor): Href {
  return GROUPS.find(({ entrance, open }) => entrance && open(visitor))?.entrance ?? "/";
}

const MODAL: ScreenOptions = ({ route }) => ({
  presentation: "transparentModal",
  contentStyle: { backgroundColor: "transparent" },
  // After a night, the summary's own dawn leads over to it.
  animation: route.params && "wake" in route.params ? "none" : "fade",
});

function optionsOf(name: string, palette: Palette): ScreenOptions {
  if (MODALS.includes(name)) return MODAL;
  if (name === "launch") return { animation: "fade" };
  return name === "(tabs)" ? { contentStyle: { backgroundColor: palette.bg } } : undefined;
}

/** With another value of its parameter, each of these opens on top of itself instead of changing in place. */
const TOLD_APART_BY: Partial<Record<string, string>> = { "night-summary": "id", info: "topic" };

function screenId(name: string) {
  const parameter = TOLD_APART_BY[name];
  return parameter ? (_name: string, params: Record<string, unknown>) => String(params[parameter]) : undefined;
}

export function GuardedStack({ visitor }: { visitor: Visitor }) {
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
        <Stack.Protected key={screens[0]} guard={open(visitor)}>
          {screens.map((name) => (
            <Stack.Screen
              key={name}
              name={name}
              options={optionsOf(name, palette)}
              // One summary for each night, however often it is asked for.
              dangerouslySingular={screenId(name)}
            />
          ))}
        </Stack.Protected>
      ))}
    </Stack>
  );
}
