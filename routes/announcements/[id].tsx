import { AnnouncementCard } from "@/components/announcements/announcementCard";
import { BackRow } from "@/components/announcements/backRow";
import { useI18n } from "@/i18n/language";
import { useAnnouncement } from "@/lib/announcements/useAnnouncement";
import { useRouteId } from "@/lib/app/useRouteId";
import { Empty, LoadFailed } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { Title } from "@/ui/text";
import { Type } from "@/ui/type";
import { Spacing } from "@/ui/theme";

export default function AnnouncementDetailScreen() {
  const { t } = useI18n();
  const { announcement, notFound, error, refresh } = useAnnouncement(useRouteId());
  const header = (
    <BackRow>
      <Title style={Type.subheading} numberOfLines={1}>
        {t("announcements")}
      </Title>
    </BackRow>
  );
  return (
    <Page header={header} margin={Spacing.three}>
      {announcement && <AnnouncementCard announcement={announcement} />}
      {notFound && <Empty message={t("announcementNotFound")} />}
      {!announcement && error && <LoadFailed message={t(error)} onRetry={refresh} />}
    </Page>
  );
}
