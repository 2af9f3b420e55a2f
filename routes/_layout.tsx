import * as SplashScreen from "expo-splash-screen";
import { StyleSheet } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";

import { DeletionBoundary } from "@/components/app/deletionBoundary";
import { RootNav } from "@/components/app/rootNav";
import { LanguageProvider } from "@/i18n/language";
import { AuthProvider } from "@/lib/account/authProvider";
import { ProfileProvider } from "@/lib/account/profile";
import { ConnectivityProvider } from "@/lib/app/connectivity";
import { CampaignsProvider } from "@/lib/campaigns/campaigns";
import { ChallengeDataProvider } from "@/lib/challenge/challengeData";
import { FeaturesProvider } from "@/lib/features/features";
import { HealthSyncProvider } from "@/lib/health/healthSync";
import { AppLinkCapture } from "@/lib/links/appLinkCapture";
import { AppProvider } from "@/lib/night/app";
import { LeaderboardsProvider } from "@/lib/social/leaderboards";
import { SupSummaryProvider } from "@/lib/sup/supSummary";
import { CloudSyncProvider } from "@/lib/sync/cloudSync";
import { ThemeProvider } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

/**
 * Each provider depends only on those around it; everything inside the boundary unmounts during an account deletion.
 */
export default function RootLayout() {
  return (
    <GestureHandlerRootView style={styles.fill}>
      <AppLinkCapture />
      <LanguageProvider>
        <ThemeProvider>
          <ConnectivityProvider>
            <AuthProvider>
              <DeletionBoundary>
                <ChallengeDataProvider>
                  <AppProvider>
                    <ProfileProvider>
                      <CloudSyncProvider>
                        <FeaturesProvider>
                          <HealthSyncProvider>
                            <LeaderboardsProvider>
                              <CampaignsProvider>
                                <SupSummaryProvider>
                                  <RootNav />
                                </SupSummaryProvider>
                              </CampaignsProvider>
                            </LeaderboardsProvider>
                          </HealthSyncProvider>
                        </FeaturesProvider>
                      </CloudSyncProvider>
                    </ProfileProvider>
                  </AppProvider>
                </ChallengeDataProvider>
              </DeletionBoundary>
            </AuthProvider>
          </ConnectivityProvider>
        </ThemeProvider>
      </LanguageProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

// The splash stays until the app's own overlay covers the screen.
SplashScreen.preventAutoHideAsync().catch(() => undefined);
