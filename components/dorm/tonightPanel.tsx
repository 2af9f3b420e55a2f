import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { tonightTally } from "@/lib/dorm/boardRules";
import { memberOf } from "@/lib/dorm/rules";
import type { Dorm, DormMember, TonightRow, TonightState } from "@/lib/dorm/types";
import { figures, rowName } from "@/lib/dorm/wording";
import { AppIcon, type IconSpec } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { spokenAs } from "@/ui/spoken";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { DormColor, faint } from "./dormColors";
import { DormAvatar, DormHeading, DormNightPanel } from "./dormKit";
import { useRowStyles } from "./rowStyles";

const LOOKS: Record<TonightState, { icon: IconSpec; color: string }> = {
  not_yet: { icon: { ios: "sun.max", android: "wb_sunny" }, color: NightColor.muted },
  ready: { icon: { ios: "moon", iosSelected: "moon.fill", android: "bedtime" }, color: NightColor.accent },
  tracking: { icon: { ios: "bed.double", iosSelected: "bed.double.fill", android: "king_bed" }, color: RevozGold.gold },
  done: {
    icon: { ios: "checkmark.circle", iosSelected: "checkmark.circle.fill", android: "check_circle" },
    color: DormColor.mint,
  },
};

type TonightPanelProps = {
  dorm: Dorm;
  rows: readonly TonightRow[];
  busy: boolean;
  onReady: (ready: boolean) => void;
  onStartTracking: () => void;
};

export function TonightPanel({ dorm, rows, busy, onReady, onStartTracking }: TonightPanelProps) {
  const i18n = useI18n();
  const { t } = i18n;
  const { ready, settled, total } = tonightTally(rows);
  const own = rows.find(({ you }) => you)?.state;
  return (
    <DormNightPanel>
      <DormHeading
        meta={total < 2 ? t("dmx2TonightAlone") : t("dmx2TonightTally", figures(i18n, ready + settled, total))}
        title={t("dmx2TonightTitle")}
      />
      <View>
        {rows.map((row) => (
          <Line key={row.id} member={memberOf(dorm, row.id)} row={row} />
        ))}
      </View>
      {(own === "not_yet" || own === "ready") && (
        <View style={styles.buttons}>
          <Button
            label={t(own === "ready" ? "dmx2ReadyUndo" : "dmx2ReadyButton")}
            loading={busy}
            onPress={() => onReady(own !== "ready")}
            size="compact"
            style={styles.half}
            variant={own === "ready" ? "secondary" : "primary"}
          />
          <Button
            label={t("dmx2TrackButton")}
            onPress={onStartTracking}
            size="compact"
            style={styles.half}
            variant="secondary"
          />
        </View>
      )}
      <Text style={styles.privacy}>{t("dmx2TonightPrivacy")}</Text>
    </DormNightPanel>
  );
}

function Line({ row, member }: { row: TonightRow; member?: DormMember }) {
  const i18n = useI18n();
  const { t, formatLocalClock } = i18n;
  const rows = useRowStyles();
  const { state, since } = row;
  const { icon, color } = LOOKS[state];
  const label = t(`dmx2State_${state}`);
  return (
    <View {...spokenAs(`${row.name}, ${label}`)} style={[rows.line, row.you && styles.own]}>
      <DormAvatar member={member} surface="night" />
      <View style={rows.beside}>
        <View style={rows.whole}>
          <Text numberOfLines={1} style={rows.name}>
            {rowName(i18n, row)}
          </Text>
          <Text style={rows.small}>
            {since && state !== "done"
              ? t("dmx2Since", { value0: formatLocalClock(new Date(since)) })
              : t(`dmx2StateHint_${state}`)}
          </Text>
        </View>
        <Tag
          fill="transparent"
          icon={<AppIcon color={color} name={icon} selected size={16} />}
          ink={color}
          label={label}
          style={[styles.state, { borderColor: color }]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  own: { backgroundColor: faint(0.06) },
  state: { paddingHorizontal: 8, borderWidth: 1 },
  buttons: { flexDirection: "row", gap: 10 },
  half: { flex: 1, paddingHorizontal: 10 },
  privacy: { ...Type.micro, color: NightColor.muted },
});
