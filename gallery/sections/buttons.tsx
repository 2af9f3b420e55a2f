/*
 * Lays out the button family by state: size, busy, disabled, dangerous, with an icon, on fixed
 * night and day panels, and as glass. Most exhibits map over one list of variants, so the same
 * kinds can be compared from panel to panel. Presses lead nowhere, because looks and press
 * feedback are what is on show.
 */
import { View } from "react-native";

import { AppIcon } from "@/ui/appIcon";
import { Button, GlassButton, SecondaryButton } from "@/ui/button";
import { usePalette } from "@/ui/theme";

import { Exhibit } from "../exhibit";

/**
 * The const assertion keeps the literal types, so an item fits the variant prop; a plain array
 * would widen to string. A variant added here turns up in six exhibits.
 */
const variants = ["primary", "secondary", "text"] as const;
/**
 * Japanese without spaces, so a line break can't wait for a gap between words. It tries the full
 * width, while a shorter label tries a box of 180.
 */
const LONG = "今夜の睡眠の記録をはじめる前に、おやすみ前の準備を確認する";

export default function Buttons() {
  const { onButton } = usePalette();
  // Gives the enabled buttons something to call. The busy and disabled ones get no handler at all.
  const pressed = () => undefined;
  return (
    <>
      <Exhibit title="Regular">
        {variants.map((variant) => (
          <Button key={variant} label="Start sleep" variant={variant} onPress={pressed} />
        ))}
      </Exhibit>
      <Exhibit title="Compact">
        {variants.map((variant) => (
          <Button key={variant} label="Start sleep" variant={variant} size="compact" onPress={pressed} />
        ))}
      </Exhibit>
      <Exhibit title="Busy">
        {variants.map((variant) => (
          <Button key={variant} label="Saving" variant={variant} loading />
        ))}
      </Exhibit>
      <Exhibit title="Disabled">
        {variants.map((variant) => (
          <Button key={variant} label="Start sleep" variant={variant} disabled />
        ))}
      </Exhibit>
      <Exhibit title="Dangerous">
        <SecondaryButton tone="danger" label="Delete account" onPress={pressed} />
        <Button variant="text" destructive label="Remove" onPress={pressed} />
      </Exhibit>
      <Exhibit title="With an icon, full width, and with words that don’t fit" row={false}>
        <Button label="See tracking" icon={<AppIcon name="night" selected color={onButton} />} onPress={pressed} />
        <Button label={LONG} onPress={pressed} />
        <View style={{ width: 180 }}>
          <Button label="睡眠の記録をはじめます" onPress={pressed} />
        </View>
      </Exhibit>
      <Exhibit title="By night" surface="night">
        {variants.map((variant) => (
          <Button key={variant} label="Start sleep" variant={variant} surface="night" onPress={pressed} />
        ))}
      </Exhibit>
      <Exhibit title="By day" surface="day">
        {variants.map((variant) => (
          <Button key={variant} label="Start sleep" variant={variant} surface="day" onPress={pressed} />
        ))}
      </Exhibit>
      <Exhibit title="Glass">
        <GlassButton label="Share" onPress={pressed} compact />
        <GlassButton label="Quest" variant="glass" icon={<AppIcon name="goal" size={16} />} onPress={pressed} compact />
      </Exhibit>
    </>
  );
}
