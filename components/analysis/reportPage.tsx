import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goBack, open } from "@/lib/app/navigation";
import { AppIcon } from "@/ui/appIcon";
import { Page } from "@/ui/page";
import { Pressable } from "@/ui/pressable";
import { Type } from "@/ui/type";

import { ReportColor } from "./reportTone";

type HeaderProps = {
  title: string;
  /** The history itself has no key that leads to it. */
  isHistory?: boolean;
};

export function ReportPage({ children, ...header }: HeaderProps & { children?: ReactNode }) {
  return (
    <Page edges={["top"]} gap={0} header={<ReportHeader {...header} />} margin={0} scroll={false} surface="day">
      {children}
    </Page>
  );
}

export function ReportHeader({ title, isHistory = false }: HeaderProps) {
  const { t } = useI18n();
  return (
    <View style={styles.header}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t("back")}
        hitSlop={12}
        onPress={() => goBack(isHistory ? "/" : "/history")}
        style={styles.key}
      >
        <AppIcon name="back" surface="day" />
      </Pressable>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {isHistory ? (
        <View style={styles.key} />
      ) : (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t("history")}
          hitSlop={12}
          onPress={() => open("/history")}
          style={[styles.key, styles.end]}
        >
          <AppIcon name="calendar" surface="day" />
        </Pressable>
      )}
    </View>
  );
}

export function MissingNight({ title }: { title: string }) {
  const { t } = useI18n();
  return (
    <ReportPage title={title}>
      <View style={styles.missing}>
        <Text style={styles.missingText}>{t("thisNightIsNotOnThePhoneAnymore")}</Text>
      </View>
    </ReportPage>
  );
}

/** For a night too short to be judged; `minutes` are those in bed. */
export function ShortNotice({ minutes }: { minutes: number }) {
  const { t } = useI18n();
  return (
    <View style={styles.notice}>
      <AppIcon name="info" size={16} surface="day" />
      <Text style={styles.noticeText}>
        {t("reportShortNotice", { value0: minutes })}
        <Text style={styles.unavailable}> · {t("reportShortUnavailable")}</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", height: 44, marginHorizontal: 16 },
  key: { width: 36, height: 36, justifyContent: "center" },
  end: { alignItems: "flex-end" },
  title: { ...Type.subheading, flex: 1, minWidth: 0, color: ReportColor.ink, textAlign: "center" },
  missing: { margin: 24 },
  missingText: { ...Type.body, fontWeight: "700", color: ReportColor.muted, textAlign: "center" },
  notice: {
    flexDirection: "row",
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 12,
    borderRadius: 14,
    backgroundColor: ReportColor.lavender,
  },
  noticeText: { ...Type.caption, flex: 1, color: ReportColor.ink },
  unavailable: { fontWeight: "600", color: ReportColor.muted },
});
