import { useEffect, useRef, useState } from "react";

import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { useTell } from "@/lib/app/useTell";
import { confirmed } from "@/lib/http/confirmed";
import { announce } from "@/ui/announce";
import type { DialogButton } from "@/ui/dialogQueue";
import { useStillShown } from "@/ui/useStillShown";

import * as api from "./api";
import { tonightRows } from "./boardRules";
import { DORM_PRESENCE_MS, type MemberChoice } from "./rules";
import type { Dorm, DormNightCard } from "./types";
import { type MyDorm, useDormSleep } from "./useDorm";
import { useDormAction } from "./useDormAction";
import { useOwnNight } from "./useOwnNight";
import type { DormCheerKind } from "./vocabulary";

const NOTICE_MS = 3200;

type ActionKind = "invite" | "remove" | "leave" | "transfer" | "ready" | "cheer" | "card" | "season";

type Change = {
  request: (token: string) => Promise<Dorm | null>;
  happened: (after: Dorm) => boolean;
  then?: () => void;
};
export type DormNotice = { key: number; text: string };
export type DormHomeState = ReturnType<typeof useDormHome>;

function useNotice() {
  const [notice, setNotice] = useState<DormNotice | null>(null);
  useEffect(() => {
    if (!notice) return undefined;
    const timer = setTimeout(() => setNotice(null), NOTICE_MS);
    return () => clearTimeout(timer);
  }, [notice]);
  const stillShown = useStillShown();
  const notify = (text: string) => {
    if (!stillShown()) return;
    setNotice({ key: Date.now(), text });
    announce(text);
  };
  return { notice, notify };
}

/** The boards of the user's dorm, and all that can be done in it. */
export function useDormHome(dorm: Dorm, { apply, refresh, setData }: MyDorm) {
  const { t } = useI18n();
  const boards = useDormSleep(dorm.id);
  // Somebody may have moved in while an action waited for its answer.
  const latest = useRef(dorm);
  useEffect(() => {
    latest.current = dorm;
  }, [dorm]);
  const { now, inBedSince } = useOwnNight();
  const { notice, notify } = useNotice();
  const tell = useTell();
  const [targetId, setTargetId] = useState<string | null>(null);
  const [removingId, setRemovingId] = useState<string | null>(null);
  const [readyAt, setReadyAt] = useState<string | null>(null);
  const [transferOpen, setTransferOpen] = useState(false);
  const { act, busy, running } = useDormAction<ActionKind>((error) => {
    tell(t("dmxTitle"), t(error));
    refresh();
  });
  // A roommate who has gone is no longer the target.
  const target = dorm.members.find(({ id }) => id === targetId) ?? null;
  const stillReady = readyAt !== null && now - Date.parse(readyAt) <= DORM_PRESENCE_MS;

  const ask = (title: string, message: string, yes: DialogButton) =>
    tell(title, message, [{ text: t("cancel"), style: "cancel" }, yes]);

  /** Shows the dorm that an action returns or, when its reply was lost, the one that the server holds after it. */
  const change = (kind: ActionKind, { request, happened, then }: Change) =>
    act(kind, async (token) => {
      const lookUp = async () => {
        const after = await api.fetchMyDorm(token);
        return after && happened(after) ? after : null;
      };
      // A cheer that has shown since is no longer the one that is asked for.
      apply(await confirmed(() => request(token), lookUp, `${kind} in ${dorm.id}, ${dorm.you.cheersLeft}`));
      then?.();
    });

  const regenerate = () =>
    change("invite", {
      request: async (token) => {
        const inviteCode = await api.regenerateDormInvite(token, dorm.id);
        return { ...latest.current, inviteCode };
      },
      happened: ({ inviteCode }) => inviteCode !== dorm.inviteCode,
    });

  const remove = ({ id, name }: MemberChoice) =>
    change("remove", {
      request: (token) => {
        setRemovingId(id);
        return api.removeDormMember(token, dorm.id, id);
      },
      happened: ({ members }) => !members.some((member) => member.id === id),
      then: () => {
        notify(t("dmxRemoved", { value0: name }));
        boards.refresh();
      },
    });

  const leave = async () => {
    const outcome = { left: false };
    const stillShown = await act("leave", async (token) => {
      const left = () => api.leaveDorm(token, dorm.id).then(() => true);
      const hasLeft = async () => (await api.fetchMyDorm(token))?.id !== dorm.id || null;
      await confirmed(left, hasLeft, `leave ${dorm.id}`);
      outcome.left = true;
    });
    if (outcome.left) setData(null);
    if (stillShown) goBack("/challenge");
  };

  const transfer = ({ id, name }: MemberChoice) =>
    change("transfer", {
      request: (token) => api.transferDorm(token, dorm.id, id),
      happened: ({ members }) => members.some((member) => member.id === id && member.owner),
      then: () => {
        setTransferOpen(false);
        boards.refresh();
        tell(t("dlimPickerTitle"), t("dlimTransferred", { value0: name }));
      },
    });

  const sendReady = (token: string, ready: boolean) =>
    confirmed(
      () => api.postDormReady(token, ready).then(() => true),
      async () => {
        const { tonight } = await api.fetchDormSleep(token, dorm.id, null);
        return tonight.members.some(({ you, state }) => you && (state === "ready") === ready) || null;
      },
    );

  const cheer = (kind: DormCheerKind, to?: string, then?: () => void) =>
    change("cheer", {
      request: (token) => api.sendDormCheer(token, dorm.id, kind, to),
      happened: ({ you }) => you.cheersLeft < dorm.you.cheersLeft,
      then,
    });

  return {
    boards,
    tonight: tonightRows(boards.data?.tonight.members ?? [], {
      recordingSince: inBedSince,
      readyAt: stillReady ? readyAt : null,
    }),
    selfInBed: inBedSince !== null,
    busy,
    running,
    removing: running === "remove" ? removingId : null,
    notice,
    target,
    setTargetId,
    transferOpen,
    setTransferOpen,
    askToRegenerate: () =>
      ask(t("dmx2NewLinkTitle"), t("dmx2NewLinkBody"), { text: t("dmx2NewLink"), onPress: regenerate }),
    askToRemove: (member: MemberChoice) =>
      ask(t("dmxRemoveTitle", { value0: member.name }), t("dmx2RemoveBody"), {
        text: t("dmxRemove"),
        style: "destructive",
        onPress: () => remove(member),
      }),
    askToLeave: () =>
      ask(t("dmxLeaveTitle"), t(dorm.you.owner && dorm.members.length > 1 ? "dmxLeaveOwnerBody" : "dmxLeaveBody"), {
        text: t("dmxLeave"),
        style: "destructive",
        onPress: leave,
      }),
    askToTransfer: (member: MemberChoice) =>
      ask(t("dlimConfirmTitle", { value0: member.name }), t("dlimConfirmBody", { value0: member.name }), {
        text: t("dlimTransfer"),
        onPress: () => transfer(member),
      }),
    setReady: (ready: boolean) =>
      act("ready", async (token) => {
        await sendReady(token, ready);
        setReadyAt(ready ? new Date().toISOString() : null);
        boards.refresh();
      }),
    cheer: (kind: DormCheerKind) => cheer(kind, target?.id, () => setTargetId(null)),
    cheerCard: ({ from }: DormNightCard) => cheer("proud", from),
    takeCardBack: ({ id }: DormNightCard) =>
      change("card", {
        request: (token) => api.deleteDormNightCard(token, dorm.id, id),
        happened: ({ cards }) => !cards.some((card) => card.id === id),
      }),
    startSeason: () =>
      change("season", {
        request: (token) => api.startDormSeason(token, dorm.id),
        happened: ({ season }) => season.number !== dorm.season.number,
      }),
  };
}
