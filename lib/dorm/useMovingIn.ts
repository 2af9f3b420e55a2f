import type { TranslationKey } from "@/i18n/translate";
import { swap } from "@/lib/app/navigation";

import type { Dorm } from "./types";
import { useMyDorm } from "./useDorm";
import { useDormAction } from "./useDormAction";

const showDorm = (id: string) => swap({ pathname: "/dorm/[id]", params: { id } });

/** What creating and joining share: the dorm takes the form's place, so that going back leads past it. */
export function useMovingIn(onFailure: (error: TranslationKey) => void) {
  const { data: dorm, signedIn, setData, refresh } = useMyDorm();
  const { act, busy } = useDormAction((error) => {
    onFailure(error);
    // It may have worked, and only the reply was lost.
    refresh();
  });

  const moveIn = async (request: (token: string) => Promise<Dorm | null>) => {
    const reply: { dorm?: Dorm | null } = {};
    const stillShown = await act("moveIn", async (token) => {
      reply.dorm = await request(token);
    });
    if (!reply.dorm) return;
    setData(reply.dorm);
    if (stillShown) showDorm(reply.dorm.id);
  };

  return { signedIn, hasDorm: dorm !== null, busy, moveIn, openOwnDorm: () => dorm && showDorm(dorm.id) };
}
