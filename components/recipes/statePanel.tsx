import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { AppIcon, type IconName } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { Note, Paragraph, Subheading } from "@/ui/text";

import { FadingIn } from "./fadingIn";

type Action = { label: string; onPress: () => void };
type PanelProps = {
  icon: IconName;
  title?: string;
  body: string;
  action?: Action & { variant?: "primary" | "secondary" };
};

export function RecipeStatePanel({ icon, title, body, action }: PanelProps) {
  return (
    <FadingIn duration={220}>
      <ThemeGlass padding={24} style={styles.panel}>
        <AppIcon frame="chip" name={icon} size={24} />
        {title ? <Subheading style={styles.centred}>{title}</Subheading> : null}
        <Paragraph muted style={styles.centred}>
          {body}
        </Paragraph>
        {action && <Button {...action} style={styles.action} />}
      </ThemeGlass>
    </FadingIn>
  );
}

export function SignInPanel(words: Omit<PanelProps, "action">) {
  const { t } = useI18n();
  return <RecipeStatePanel {...words} action={{ label: t("myrxSignIn"), onPress: () => open("/login") }} />;
}

export function RecipeInlineNote({ icon, text, action }: { icon: IconName; text: string; action?: Action }) {
  return (
    <ThemeGlass padding={10} radius={18} style={styles.note}>
      <AppIcon frame="chip" name={icon} size={16} />
      <Note live numberOfLines={2} style={styles.noteText}>
        {text}
      </Note>
      {action && <Button {...action} size="compact" variant="secondary" />}
    </ThemeGlass>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: "center", gap: 12 },
  centred: { textAlign: "center" },
  action: { alignSelf: "stretch", marginTop: 4 },
  note: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: 56 },
  noteText: { flex: 1 },
});
