import { StyleSheet } from "react-native";

import { Comparison, ModelLabels, reportedLine } from "@/components/night/labComparison";
import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";
import { formatNightDate } from "@/lib/night/nightTimes";
import { useSleepLab } from "@/lib/night/sleepLab";
import { RowGroup, SwitchRow } from "@/ui/listRow";
import { Page } from "@/ui/page";
import { Note, Subheading } from "@/ui/text";

export default function SleepLabScreen() {
  const { t, locale } = useI18n();
  const { localNights } = useApp();
  const { highlights, set } = useSleepLab();
  const compared = localNights.find(({ shadowDiff }) => shadowDiff);
  const diff = compared?.shadowDiff;
  return (
    <Page title={t("sleepLabTitle")}>
      <RowGroup>
        <SwitchRow
          hint={t("sleepLabHighlightsHint")}
          label={t("sleepLabHighlights")}
          onChange={(on) => void set({ highlights: on }).catch(() => undefined)}
          value={highlights}
        />
      </RowGroup>
      <Note style={styles.note}>{t("sleepLabNextNight")}</Note>
      <Subheading style={styles.heading}>{t("sleepLabLatest")}</Subheading>
      {compared && diff ? (
        <Comparison date={formatNightDate(compared.startedAt, locale)} diff={diff} reported={reportedLine(compared)} />
      ) : (
        <Note style={styles.note}>{t("sleepLabNoComparison")}</Note>
      )}
      {diff?.l2 && <ModelLabels l2={diff.l2} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  note: { paddingHorizontal: 4 },
  heading: { marginTop: 8, paddingHorizontal: 4 },
});
