import { Image } from "expo-image";
import { useState } from "react";
import { StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { useCampaigns } from "@/lib/campaigns/campaigns";
import type { SleepClaimOffer } from "@/lib/campaigns/sleepClaimOffer";
import { useWinOffer } from "@/lib/campaigns/useWinOffer";
import { useApp } from "@/lib/night/app";
import { TopLayer } from "@/native/topLayer";
import { useBuddyPose } from "@/ui/brand";
import { Button, PrimaryButton } from "@/ui/button";
import { DialogFrame } from "@/ui/dialogFrame";
import { DoneButton } from "@/ui/doneButton";
import { ErrorText, Paragraph, Title } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

/** Opens over any screen soon after a night whose score ends in the lucky digit. */
export function CampaignWinSheet() {
  const { t } = useI18n();
  const { offer: won, close } = useWinOffer();
  // A new night may have begun by itself, and nothing covers it.
  const offer = useApp().isRecording ? null : won;
  const { claiming } = useCampaigns();
  // What is closed stays drawn while it fades out.
  const [drawn, setDrawn] = useState(offer);
  if (offer && offer !== drawn) setDrawn(offer);
  if (!drawn) return null;

  const busy = claiming === drawn.participationId;
  const dismiss = () => {
    if (!busy) close();
  };
  return (
    <TopLayer key={drawn.participationId} label={t("campaignWinTitle")} onBack={dismiss} visible={offer !== null}>
      <Win busy={busy} offer={drawn} onClose={dismiss} />
    </TopLayer>
  );
}

type WinProps = { offer: SleepClaimOffer; busy: boolean; onClose: () => void };

function Win({ offer: { participationId, digit, amount }, busy, onClose }: WinProps) {
  const { t } = useI18n();
  const { claiming, claimError, receipt, online, active, store } = useCampaigns();
  const { source } = useBuddyPose("trophy");
  const styles = useThemeStyles(createStyles);
  const [reached, setStage] = useState<"offered" | "failed" | "claimed" | "celebrated">("offered");
  // A claim whose reply was lost turns up with the next load.
  const stage = reached === "failed" && receipt?.id === participationId ? "celebrated" : reached;
  const claimed = stage === "claimed" || stage === "celebrated";

  const claim = async () => {
    if (busy || claimed) return false;
    setStage("offered");
    const paid = await store.claim(participationId).then(
      () => true,
      () => false,
    );
    setStage(paid ? "claimed" : "failed");
    return paid;
  };

  return (
    <DialogFrame contentStyle={styles.content} dismissLabel={t("campaignWinLater")} locked={busy} onDismiss={onClose}>
      <Image accessibilityLabel="" contentFit="contain" source={source} style={styles.buddy} />
      <Text style={styles.kicker}>{t("campaignLuckyDigit")}</Text>
      <Text style={styles.digit}>{digit}</Text>
      <Title live style={styles.centred}>
        {t(claimed ? "campaignClaimSuccess" : "campaignWinTitle", { amount })}
      </Title>
      {!claimed && (
        <Paragraph muted style={styles.centred}>
          {t("campaignWinBody", { amount })}
        </Paragraph>
      )}
      {stage === "failed" && (
        <ErrorText style={styles.centred}>{t(claimError ?? "campaignClaimUnconfirmed")}</ErrorText>
      )}
      {stage === "celebrated" ? (
        <PrimaryButton label={t("gotIt")} onPress={onClose} style={styles.action} />
      ) : (
        <DoneButton
          burst
          disabled={!claimed && (claiming !== null || !online || !active)}
          label={t(busy ? "campaignClaiming" : "campaignWinClaim")}
          onDone={() => setStage("celebrated")}
          onPress={claim}
          style={styles.action}
        />
      )}
      {!claimed && <Button disabled={busy} label={t("campaignWinLater")} onPress={onClose} variant="text" />}
    </DialogFrame>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    content: { gap: Spacing.two },
    buddy: { alignSelf: "center", width: 96, height: 84 },
    kicker: { ...Type.captionStrong, color: palette.gold, textAlign: "center" },
    digit: { fontSize: 56, lineHeight: 62, fontWeight: "800", color: palette.gold, textAlign: "center" },
    centred: { textAlign: "center" },
    action: { alignSelf: "stretch", marginTop: Spacing.two },
  });
