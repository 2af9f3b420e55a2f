import { Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import type { Dorm } from "@/lib/dorm/types";
import type { MyDorm } from "@/lib/dorm/useDorm";
import { useDormHome } from "@/lib/dorm/useDormHome";
import { dormNameKey } from "@/lib/dorm/vocabulary";
import { Button } from "@/ui/button";
import { Page } from "@/ui/page";
import { VovuDidi } from "@/ui/vovuDidi";

import { CheerBar } from "./cheerBar";
import { DormBoards } from "./dormBoards";
import { DormInvitePanel } from "./dormInvitePanel";
import { DormOfflineNote, DormPosterKey } from "./dormKit";
import { DormMethods } from "./dormMethods";
import { DormRoom } from "./dormRoom";
import { DormTransferSheet } from "./dormTransferSheet";
import { MemberList } from "./memberList";
import { NightCards } from "./nightCards";
import { useRowStyles } from "./rowStyles";
import { SeasonCard } from "./seasonCard";

/** The page of the user's own dorm. */
export function DormHome({ dorm, mine }: { dorm: Dorm; mine: MyDorm }) {
  const { t } = useI18n();
  const { online } = useConnectivity();
  const rows = useRowStyles();
  const home = useDormHome(dorm, mine);
  const { busy, running, selfInBed, target } = home;
  return (
    <Page
      backdrop={<VovuDidi />}
      gap={12}
      margin={16}
      right={<DormPosterKey dormId={dorm.id} />}
      title={t(dormNameKey(dorm.nameId))}
    >
      {!online && <DormOfflineNote />}
      <DormRoom dorm={dorm} selfInBed={selfInBed} />
      <DormBoards dorm={dorm} home={home} />
      <DormInvitePanel busy={running === "invite"} dorm={dorm} onRegenerate={home.askToRegenerate} />
      <MemberList
        busy={busy}
        dorm={dorm}
        notice={home.notice}
        onRemove={home.askToRemove}
        onTarget={({ id }) => home.setTargetId(id)}
        onTransfer={() => home.setTransferOpen(true)}
        removing={home.removing}
        selfInBed={selfInBed}
        target={target?.id ?? null}
      />
      <CheerBar
        dorm={dorm}
        onClearTarget={() => home.setTargetId(null)}
        onSend={home.cheer}
        sending={running === "cheer"}
        target={target}
      />
      <NightCards busy={busy} dorm={dorm} onCheer={home.cheerCard} onRemove={home.takeCardBack} />
      <DormMethods dorm={dorm} />
      <SeasonCard busy={running === "season"} dorm={dorm} onNewSeason={home.startSeason} />
      <Text style={[rows.small, rows.centred]}>{t("dmx2Rules")}</Text>
      <Button destructive disabled={busy} label={t("dmxLeave")} onPress={home.askToLeave} variant="text" />
      {home.transferOpen && (
        <DormTransferSheet
          busy={running === "transfer"}
          dorm={dorm}
          onClose={() => home.setTransferOpen(false)}
          onPick={home.askToTransfer}
        />
      )}
    </Page>
  );
}
