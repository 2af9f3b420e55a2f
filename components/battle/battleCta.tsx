import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { openBox } from "@/lib/battle/destinations";
import { battleAction } from "@/lib/battle/rules";
import type { Battle } from "@/lib/battle/types";
import type { BattleView } from "@/lib/battle/useBattle";
import { useJoinBattle } from "@/lib/battle/useJoinBattle";
import { useBattleSignupLabel } from "@/lib/features/launchTexts";
import { Button } from "@/ui/button";
import { LoadFailed } from "@/ui/loadState";
import { Note } from "@/ui/text";

/** The one action that fits where the user stands. */
export function BattleCta({ battle, view }: { battle: Battle; view: BattleView }) {
  const { t, formatNumber } = useI18n();
  const signup = useBattleSignupLabel("cta");
  const signupNote = useBattleSignupLabel("note");
  const { signedIn, busy, join } = useJoinBattle(battle.id, view.reload);
  const offer = battle.entryCost > 0 ? t("battleJoin", { value0: formatNumber(battle.entryCost) }) : t("bdxJoinFree");

  if (view.standing === "loading") return <Button label={t("battleLoading")} loading />;
  if (view.standing === "failed")
    return <LoadFailed message={t("networkError")} onRetry={view.reload} style={styles.brief} />;
  switch (battleAction(battle, view.entry, signup === null)) {
    case "openBox":
      return <Button label={t("battleOpenBox")} onPress={openBox} />;
    case "sleep":
      return <Button label={t("bdxSleepTonight")} onPress={() => open("/sleep")} />;
    case "awaitSignup":
      return (
        <>
          <Button disabled label={signup ?? ""} />
          <Note style={styles.centred}>{signupNote}</Note>
        </>
      );
    case "earn":
      return <Button label={t("battleEarnSup")} onPress={() => open("/quests")} variant="secondary" />;
    case "join":
      return <Button label={signedIn ? offer : t("battleSignIn")} loading={busy} onPress={join} />;
    case "closed":
      return <Note style={styles.centred}>{t("battleClosed")}</Note>;
    case null:
      return null;
  }
}

const styles = StyleSheet.create({ centred: { textAlign: "center" }, brief: { paddingVertical: 0 } });
