import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useSleeper } from "@/lib/social/useSleeper";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { Empty, LoadFailed, Loading } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { usePalette } from "@/ui/theme";

import { ProfileCard } from "./profileCard";
import { SleeperFigures } from "./sleeperFigures";
import { SleeperMethods } from "./sleeperMethods";
import { SleeperRecipes } from "./sleeperRecipes";

export function SleeperPage({ id }: { id: string }) {
  const { t } = useI18n();
  const view = useSleeper(id);
  const { data, gone, error, token } = view;
  return (
    <Page title={data?.profile.displayName ?? t("socialProfile")}>
      {gone && <Empty message={t("sleeperGone")} />}
      {error && !gone && <LoadFailed message={t(error)} onRetry={view.refresh} />}
      {!data && !error && (token ? <Loading message={t("loadingLeaderboard")} /> : <SignInFirst />)}
      {data && (
        <>
          <ProfileCard profile={data.profile} view={view} />
          {data.methods && (
            <SleeperMethods
              methods={data.methods}
              name={data.profile.displayName}
              self={data.profile.self}
              token={token}
            />
          )}
          <SleeperRecipes data={data} recipes={view.recipes} />
          {data.stats ? <SleeperFigures stats={data.stats} trend={data.trend} /> : <PrivateCard />}
        </>
      )}
    </Page>
  );
}

function SignInFirst() {
  const { t } = useI18n();
  return (
    <Empty message={t("signInFirst")}>
      <Button label={t("signInDetails")} onPress={() => open("/login")} />
    </Empty>
  );
}

function PrivateCard() {
  const { t } = useI18n();
  const { textMuted } = usePalette();
  return (
    <ThemeGlass>
      <Empty
        art={<AppIcon color={textMuted} name="lock" selected size={22} />}
        message={t("socialPrivateBody")}
        style={styles.locked}
        title={t("socialPrivateTitle")}
      />
    </ThemeGlass>
  );
}

const styles = StyleSheet.create({ locked: { gap: 8, paddingVertical: 12 } });
