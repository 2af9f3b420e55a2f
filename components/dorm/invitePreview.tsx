/*
 * Shows the result of looking up an invite code: a loading state, an error, or a panel about the
 * dorm with the action that fits the reader. The lookup and the join both live in the joining
 * state passed in, so nothing is stored here. WayIn picks the last element of the panel from the
 * invite and that same state.
 */
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { DormInvite } from "@/lib/dorm/types";
import type { JoinDormState } from "@/lib/dorm/useJoinDorm";
import { dormNameIcon, dormNameKey, isDormTask } from "@/lib/dorm/vocabulary";
import { figures } from "@/lib/dorm/wording";
import { BuddyImage } from "@/ui/brand";
import { Button } from "@/ui/button";
import { LoadFailed, Loading } from "@/ui/loadState";
import { ErrorText, Note, Paragraph, Subheading } from "@/ui/text";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { DormColor } from "./dormColors";
import { DormNightPanel } from "./dormKit";

/** What the server says of the code in the field. */
export function InvitePreview({ joining }: { joining: JoinDormState }) {
  const i18n = useI18n();
  const { t } = i18n;
  const { data: invite, error, refresh } = joining.lookup;
  // The guards run from least known to most. An invite that is already there skips all three, so
  // it stays on screen even if the lookup also holds an error.
  if (!invite && !error) return <Loading />;
  // A network failure is the one error that offers a retry; the others are shown as plain text
  // below.
  if (!invite && error === "dmxErrNetwork") return <LoadFailed message={t(error)} onRetry={refresh} />;
  // The error is set by now, since having neither invite nor error returned earlier. The note is
  // live so that it can be announced when it replaces the loading state.
  if (!invite)
    return (
      <Note live style={styles.centred}>
        {error && t(error)}
      </Note>
    );
  // A refused join appears inside the panel, above the button, so the invite remains readable. The
  // sharing note is left out for someone who is a member already.
  return (
    <DormNightPanel>
      <View style={styles.top}>
        <Text aria-hidden style={styles.emoji}>
          {dormNameIcon(invite.nameId)}
        </Text>
        <View style={styles.titles}>
          <Subheading numberOfLines={1}>{t(dormNameKey(invite.nameId))}</Subheading>
          <Note numberOfLines={1}>{t("dmxInvitePreview", figures(i18n, invite.members, invite.capacity))}</Note>
        </View>
        <BuddyImage id="radad" size={54} />
      </View>
      {isDormTask(invite.taskId) && <Paragraph>{t(`dmxTask_${invite.taskId}`)}</Paragraph>}
      {joining.refusal && <ErrorText style={styles.refusal}>{t(joining.refusal)}</ErrorText>}
      {!invite.member && <Text style={styles.privacy}>{t("dmx2SharedNote")}</Text>}
      <WayIn invite={invite} joining={joining} />
    </DormNightPanel>
  );
}

/**
 * The order matters. Membership comes first, or a member of a full dorm would be told it is full
 * instead of getting the button that opens it. When the dorm is full and the reader also has
 * another one, the message about it being full wins.
 */
function WayIn({ invite, joining }: { invite: DormInvite; joining: JoinDormState }) {
  const { t } = useI18n();
  if (invite.member) return <Button label={t("dmxOpen")} onPress={joining.openOwnDorm} />;
  if (invite.full || joining.hasDorm)
    return <Note style={styles.centred}>{t(invite.full ? "dmxErrFull" : "dmxErrAlready")}</Note>;
  return <Button label={t("dmxJoinButton")} loading={joining.busy} onPress={joining.join} />;
}

const styles = StyleSheet.create({
  top: { flexDirection: "row", alignItems: "center", gap: 12 },
  emoji: { fontSize: 30, color: NightColor.ink },
  titles: { flex: 1, gap: 2 },
  refusal: { color: DormColor.pink },
  privacy: { ...Type.micro, color: NightColor.muted },
  centred: { textAlign: "center" },
});
