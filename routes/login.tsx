import { Redirect } from "expo-router";
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { LoginHeader } from "@/components/account/loginHeader";
import { LoginNight } from "@/components/account/loginNight";
import { LoginOptions } from "@/components/account/loginOptions";
import { LoginWelcome } from "@/components/account/loginWelcome";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { useLaunchIntro } from "@/lib/launch/launchIntro";
import { useApp } from "@/lib/night/app";
import { LaunchColor, Reveal } from "@/ui/motionKit";
import { Pressable } from "@/ui/pressable";
import { ScrollArea } from "@/ui/scrollArea";
import { ButtonMetrics, Type } from "@/ui/type";

export default function LoginScreen() {
  const { t } = useI18n();
  const { status, deletion } = useAuth();
  const { buddyId } = useApp();
  const { seen } = useLaunchIntro();
  const [guestEntered, setGuestEntered] = useState(false);
  const { receipt } = deletion;

  if (guestEntered) return <Redirect href={buddyId ? "/" : "/buddy"} />;
  if (status === "signedOut" && !seen && receipt?.phase !== "done") return <Redirect href="/launch" />;
  return (
    <LoginNight>
      <LoginHeader canGoBack={status === "guest"} />
      <ScrollArea showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
        <View style={styles.main}>
          <LoginWelcome />
          <Reveal delay={250}>
            <LoginOptions onGuestEntered={() => setGuestEntered(true)} />
          </Reveal>
          {/* Somebody who has a companion has come since, and would take it for their own. */}
          {receipt && !buddyId && (
            <Text style={styles.deleted}>
              {t(receipt.userId === "guest" ? "accountDeleteLocalCleared" : "accountDeleteAccepted")}
            </Text>
          )}
        </View>
        <Pressable accessibilityRole="button" onPress={() => open("/account-deletion")} style={styles.footer}>
          <Text style={styles.manage}>{t("accountDeleteManage")}</Text>
        </Pressable>
      </ScrollArea>
    </LoginNight>
  );
}

const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    width: "100%",
    maxWidth: 430,
    alignSelf: "center",
    justifyContent: "space-between",
    gap: 8,
    paddingBottom: 8,
  },
  main: { flexGrow: 1, justifyContent: "center", gap: 24, paddingVertical: 12 },
  deleted: { ...Type.body, color: LaunchColor.muted, textAlign: "center" },
  footer: { minHeight: ButtonMetrics.touchTarget, alignItems: "center", justifyContent: "center" },
  manage: { ...Type.micro, color: LaunchColor.muted, textAlign: "center" },
});
