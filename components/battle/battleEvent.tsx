import { useState } from "react";
import { StyleSheet, View } from "react-native";

import type { RemoteResource } from "@/lib/app/remoteResource";
import { openBattle, openBox } from "@/lib/battle/destinations";
import { canJoin } from "@/lib/battle/rules";
import type { Battle } from "@/lib/battle/types";
import { useBattle } from "@/lib/battle/useBattle";
import { Appear } from "@/ui/appear";

import { BattleDorm } from "./battleDorm";
import { BattleShowcase } from "./battleShowcase";
import { BattleStatusCard } from "./battleStatusCard";
import { BlindBoxSheet } from "./blindBoxSheet";
import { BlindBoxStrip } from "./blindBoxStrip";

type BattleEventProps = { battles: RemoteResource<Battle[]> };

/** The first battle of the list, as the challenge tab shows it. */
export function BattleEvent({ battles }: BattleEventProps) {
  const listed = battles.data?.[0];
  return listed ? <LiveEvent listed={listed} /> : <WaitingEvent battles={battles} />;
}

function LiveEvent({ listed }: { listed: Battle }) {
  const view = useBattle(listed.id);
  const battle = view.battle ?? listed;
  return (
    <View style={styles.stack}>
      <Appear index={0}>
        <BattleShowcase battle={battle} view={view} onOpen={() => openBattle(battle.id)} />
      </Appear>
      <Appear index={1}>
        <BattleDorm view={view} />
      </Appear>
      <BlindBox battle={battle} index={2} joinable={view.standing === "known" && canJoin(battle, view.entry)} />
    </View>
  );
}

function WaitingEvent({ battles: { data, error, loading, refresh } }: BattleEventProps) {
  const quiet = loading || data === null ? "battleLoading" : "battleNoEvents";
  return (
    <View style={styles.stack}>
      <Appear index={0}>
        <BattleStatusCard message={error ? "battleLoadFailed" : quiet} onRetry={error ? refresh : undefined} />
      </Appear>
      <BlindBox battle={null} index={1} joinable={false} />
    </View>
  );
}

function BlindBox({ battle, joinable, index }: { battle: Battle | null; joinable: boolean; index: number }) {
  const [visible, setVisible] = useState(false);
  const spots = battle?.rewardSpots ?? null;
  const closeFor = (go: () => void) => () => {
    setVisible(false);
    go();
  };
  return (
    <View>
      <Appear index={index}>
        <BlindBoxStrip onPress={() => setVisible(true)} spots={spots} />
      </Appear>
      <BlindBoxSheet
        canJoin={joinable}
        onBattle={battle && closeFor(() => openBattle(battle.id))}
        onClose={() => setVisible(false)}
        onContents={closeFor(openBox)}
        spots={spots}
        visible={visible}
      />
    </View>
  );
}

const styles = StyleSheet.create({ stack: { gap: 12 } });
