import { Image } from "expo-image";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { shareSite } from "@/lib/share/shareSite";
import { Logo } from "@/ui/brand";
import { FitText } from "@/ui/fitText";

import { LongColor, useLongTone } from "./longTone";

const SITE_QR = require("@/assets/share/site-qr.png");

export function LongFooter({ note }: { note?: string }) {
  const { t } = useI18n();
  const tone = useLongTone();
  return (
    <View style={styles.footer}>
      {note ? <Text style={[styles.note, { color: tone.muted }]}>{note}</Text> : null}
      <View style={[styles.card, { backgroundColor: tone.card, borderColor: tone.cardLine }]}>
        <View style={styles.words}>
          <Logo color={tone.logo} height={20} />
          <FitText style={[styles.join, { color: tone.ink }]} text={`${t("shareJoin")} · ${shareSite}`} />
        </View>
        <View style={[styles.qrFrame, { borderColor: tone.revoz ? tone.accent : tone.track }]}>
          <Image accessibilityLabel="" contentFit="contain" source={SITE_QR} style={styles.qr} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { gap: 10, marginHorizontal: 12 },
  note: { fontSize: 11, lineHeight: 16, fontWeight: "600", textAlign: "center" },
  card: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    padding: 12,
    paddingLeft: 16,
    borderWidth: 1,
    borderRadius: 22,
  },
  words: { flex: 1, gap: 6 },
  join: { fontSize: 12, fontWeight: "800" },
  qrFrame: { width: 62, height: 62, padding: 4, borderWidth: 1.5, borderRadius: 12, backgroundColor: LongColor.white },
  qr: { flex: 1 },
});
