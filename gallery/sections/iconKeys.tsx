/*
 * Shows the round of icon-only buttons in their sizes and tones, then on a night panel. An IconKey
 * has no visible words, so each one here is given an accessibilityLabel; ShareKey gets none from
 * this section.
 */
import { AppIcon } from "@/ui/appIcon";
import { IconKey, ShareKey } from "@/ui/iconKey";

import { Exhibit } from "../exhibit";

export default function IconKeys() {
  // Lets the enabled keys be pressed without effect; the disabled one goes without a handler.
  const pressed = () => undefined;
  return (
    <>
      <Exhibit title="Regular, compact, plain, with an icon of its own, disabled">
        <IconKey glyph="settings" accessibilityLabel="Settings" onPress={pressed} />
        <IconKey glyph="settings" size="compact" accessibilityLabel="Settings" onPress={pressed} />
        <IconKey glyph="settings" tone="plain" accessibilityLabel="Settings" onPress={pressed} />
        <IconKey icon={<AppIcon name="streak" color="#E2A93B" />} accessibilityLabel="Streak" onPress={pressed} />
        <IconKey glyph="settings" accessibilityLabel="Settings" disabled />
        <ShareKey onPress={pressed} />
      </Exhibit>
      <Exhibit title="By night" surface="night">
        <IconKey glyph="back" surface="night" accessibilityLabel="Back" onPress={pressed} />
        <ShareKey surface="night" onPress={pressed} />
      </Exhibit>
    </>
  );
}
