import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { closeTo, open } from "@/lib/app/navigation";
import { challengeDayCount } from "@/lib/challenge/challengeFocus";
import { useApp } from "@/lib/night/app";
import { useBuddyPose } from "@/ui/brand";
import { Button } from "@/ui/button";
import { Card } from "@/ui/glass";
import { Page, TAB_EDGES } from "@/ui/page";
import { Note, Paragraph, Title } from "@/ui/text";
import { Spacing } from "@/ui/theme";
import { Type } from "@/ui/type";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

/** Going back replaces the tab's parameters, and without a view it would show its first. */
const CLASSIC_VIEW = { pathname: "/challenge", params: { view: "classic" } } as const;

export default function SuccessScreen() {
  const { t } = useI18n();
  const { nights, enrolledDays, planDays, enrolledAt, challengeTimeZone } = useApp();
  const { source, aspect } = useBuddyPose("sleeping");
  const days = enrolledDays ?? planDays;
  const current = Math.min(days, challengeDayCount(nights, enrolledAt, days, challengeTimeZone) + 1);

  return (
    <Page contentStyle={styles.page} edges={TAB_EDGES} gap={Spacing.two}>
      <View style={styles.hero}>
        <Title style={[Type.title, styles.centred]}>{t("youreIn")}</Title>
        <Paragraph muted style={styles.centred}>
          {t("welcomeChallenge", { days })}
        </Paragraph>
        <Image
          accessibilityLabel=""
          contentFit="contain"
          source={source}
          style={[styles.buddy, { aspectRatio: aspect }]}
        />
      </View>
      <Card style={styles.day}>
        <Paragraph style={Type.subheading}>{t("dayProgress", { current, total: days })}</Paragraph>
        <Note style={[Type.captionStrong, styles.centred]}>{t("freeInThisTestTrackANightTo")}</Note>
      </Card>
      <Button label={t("startSleep")} onPress={() => open("/sleep")} />
      <Button label={t("backToChallenge")} onPress={() => closeTo(CLASSIC_VIEW)} variant="text" />
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingVertical: Spacing.two, paddingBottom: Spacing.two },
  hero: { flexGrow: 1, alignItems: "center", justifyContent: "center", gap: Spacing.two },
  centred: { textAlign: "center" },
  buddy: { width: "58%" },
  day: { alignItems: "center", gap: Spacing.one, marginBottom: Spacing.two, padding: Spacing.three },
});
