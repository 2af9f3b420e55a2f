import { useLocalSearchParams } from "expo-router";

import { DormHome } from "@/components/dorm/dormHome";
import { DormSkeleton } from "@/components/dorm/dormKit";
import { NoDorm, SignInButton } from "@/components/dorm/noDorm";
import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import { useDormOfRoute } from "@/lib/dorm/useDorm";
import { Empty } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { VovuDidi } from "@/ui/vovuDidi";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function DormScreen() {
  const { t } = useI18n();
  const { online } = useConnectivity();
  const { id } = useLocalSearchParams<{ id: string }>();
  const mine = useDormOfRoute(id);
  const { data: dorm, error, signedIn, waiting, refresh } = mine;

  if (dorm) return <DormHome dorm={dorm} mine={mine} />;
  return (
    <Page backdrop={<VovuDidi />} contentStyle={{ justifyContent: "center" }} margin={16} title={t("dmxTitle")}>
      {!signedIn && (
        <Empty message={t("dmx2GuestBody")} title={t("dmx2GuestTitle")}>
          <SignInButton />
        </Empty>
      )}
      {waiting && <DormSkeleton rows={4} />}
      {error && <NoDorm message={t(online ? error : "dmx2OfflineFirst")} onRetry={refresh} />}
      {signedIn && !waiting && !error && <NoDorm message={t("dmxNotMember")} />}
    </Page>
  );
}
