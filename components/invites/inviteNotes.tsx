import { StyleSheet, View } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { SUP_WALLET_INVITE_LIMIT } from "@/lib/challenge/rewardRules";
import type { InviteRule } from "@/lib/invites/inviteView";
import { AppIcon } from "@/ui/appIcon";
import { ErrorText, Note, Paragraph } from "@/ui/text";
import { Spacing, usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

/** For somebody who came by an invite themselves. */
export function SelfNote({ received, rule }: { received: boolean; rule: InviteRule }) {
  const { t } = useI18n();
  const { lavender } = usePalette();
  return (
    <View style={[styles.self, { backgroundColor: lavender }]}>
      <Paragraph style={styles.centred}>
        {received
          ? t("ivxSelfReceived", { value0: rule.friendSup })
          : t("ivxSelfPending", { value0: rule.nights, value1: rule.friendSup })}
      </Paragraph>
    </View>
  );
}

export function InviteProblem({ problem }: { problem: TranslationKey }) {
  const { t } = useI18n();
  return <ErrorText style={[Type.captionStrong, styles.centred]}>{t(problem)}</ErrorText>;
}

export function InviteLimits({ rule }: { rule: InviteRule }) {
  const { t } = useI18n();
  const { tabInactive } = usePalette();
  return (
    <View style={styles.limits}>
      <Note>{t("ivxLimits", { value0: rule.nights, value1: SUP_WALLET_INVITE_LIMIT })}</Note>
      <View style={styles.privacy}>
        <AppIcon color={tabInactive} name="lock" selected size={12} />
        <Note style={styles.fill}>{t("invitePrivacy")}</Note>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  self: { padding: 14, borderRadius: 18 },
  centred: { textAlign: "center" },
  limits: { gap: Spacing.two, paddingHorizontal: Spacing.one },
  privacy: { flexDirection: "row", alignItems: "center", gap: 6 },
  fill: { flex: 1 },
});
