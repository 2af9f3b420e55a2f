import { BadgeBoard } from "@/components/profile/badgeBoard";
import { IdentityDeck } from "@/components/profile/identityDeck";
import { ProfileHeader } from "@/components/profile/profileHeader";
import { ProfileShortcuts } from "@/components/profile/profileShortcuts";
import { AppVersion, List, Row } from "@/components/profile/settingsRows";
import { useI18n } from "@/i18n/language";
import { useProgress } from "@/lib/sup/useProgress";
import { Appear } from "@/ui/appear";
import { Page, TAB_EDGES } from "@/ui/page";
import { VovuDidi } from "@/ui/vovuDidi";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function ProfileScreen() {
  const { t } = useI18n();
  const { progress } = useProgress();
  return (
    <Page
      backdrop={<VovuDidi />}
      contentStyle={{ paddingBottom: 40 }}
      edges={TAB_EDGES}
      gap={12}
      header={<ProfileHeader />}
      margin={16}
    >
      <Appear>
        <IdentityDeck />
      </Appear>
      <Appear index={1}>
        <ProfileShortcuts />
      </Appear>
      {progress && (
        <Appear index={2}>
          <BadgeBoard progress={progress} />
        </Appear>
      )}
      <Appear index={3}>
        <List>
          <Row glyph="more" href="/profile/more" label={t("meMore")} />
        </List>
      </Appear>
      <AppVersion />
    </Page>
  );
}
