import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { DORM_FRIENDS, dormSize } from "@/lib/dorm/boardRules";
import { ownerControls, roomSeats } from "@/lib/dorm/rules";
import type { Dorm } from "@/lib/dorm/types";
import { figures, inviteMessage } from "@/lib/dorm/wording";
import { openShareSheet } from "@/lib/share/shareImage";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { HomeType, useRevozTone } from "@/ui/tones";

import { DormCard, DormHeading, DormPosterKey } from "./dormKit";
import { PIXEL_FONT } from "./pixelBed";

export function DormInvitePanel({ dorm, busy, onRegenerate }: { dorm: Dorm; busy: boolean; onRegenerate: () => void }) {
  const i18n = useI18n();
  const { t } = i18n;
  const styles = useThemeStyles(createStyles);
  const taken = { backgroundColor: useRevozTone().accent };
  const { needed, free, full } = dormSize(dorm.members.length, dorm.capacity);
  const room = full ? t("dmx2InviteFull") : t("dmx2InviteRoom", figures(i18n, free));
  const share = () => void openShareSheet({ message: inviteMessage(i18n, dorm) }).catch(() => undefined);
  return (
    <DormCard>
      <DormHeading
        meta={t("dmx2InviteSeats", figures(i18n, dorm.members.length, dorm.capacity))}
        right={<AppIcon frame="chip" name="invite" size={20} />}
        title={t("dmx2InviteTitle")}
      />
      <View aria-hidden style={styles.seats}>
        {roomSeats(dorm.members, dorm.capacity).map((member, place) => (
          <View key={place} style={[styles.seat, member ? taken : place <= DORM_FRIENDS.min && styles.needed]} />
        ))}
      </View>
      <Note>{needed > 0 ? t("dmx2InviteNeed", figures(i18n, needed)) : room}</Note>
      {!full && (
        <>
          <View style={styles.row}>
            <Text accessibilityLabel={`${t("dmxCodeLabel")}, ${dorm.inviteCode}`} selectable style={styles.code}>
              {dorm.inviteCode}
            </Text>
            <Button label={t("dmx2InviteShare")} onPress={share} size="compact" variant="secondary" />
          </View>
          <View style={styles.row}>
            <DormPosterKey dormId={dorm.id} />
            {ownerControls(dorm).canRegenerate && (
              <Button label={t("dmx2NewLink")} loading={busy} onPress={onRegenerate} size="compact" variant="text" />
            )}
          </View>
        </>
      )}
    </DormCard>
  );
}

const createStyles = ({ brand, lavender, textMuted }: Palette) =>
  StyleSheet.create({
    seats: { flexDirection: "row", gap: 6 },
    seat: { flex: 1, height: 6, borderRadius: 3, backgroundColor: lavender },
    needed: { borderWidth: 1, borderColor: textMuted, backgroundColor: "transparent" },
    row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "space-between", gap: 8 },
    code: {
      flexGrow: 1,
      fontFamily: PIXEL_FONT,
      fontSize: HomeType.heading,
      fontWeight: "900",
      letterSpacing: 2,
      color: brand,
    },
  });
