import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { SLEEP_TYPE_COPY, type SleepTypeId } from "@/lib/profile/sleepType";
import { Button } from "@/ui/button";
import { Card } from "@/ui/glass";
import { Heading, Note, Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

export function SleepTypeCard({ typeId }: { typeId: SleepTypeId }) {
  const { t } = useI18n();
  const { brand } = usePalette();
  const { name, quote, tags, body } = SLEEP_TYPE_COPY[typeId];
  return (
    <Card style={styles.card}>
      <Heading style={Type.title}>{t(name)}</Heading>
      <Paragraph style={[Type.bodyStrong, { color: brand }]}>{t(quote)}</Paragraph>
      <Note>{t(tags)}</Note>
      <Paragraph>{t(body)}</Paragraph>
    </Card>
  );
}

export function NoSleepTypeCard({ signedIn }: { signedIn: boolean }) {
  const { t } = useI18n();
  return (
    <Card style={styles.card}>
      <Paragraph style={styles.centred}>{t(signedIn ? "personalityEmpty" : "personalitySignIn")}</Paragraph>
      {!signedIn && <Button label={t("signInDetails")} onPress={() => open("/login")} variant="text" />}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 10 }, centred: { textAlign: "center" } });
