import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { pickCompanionAction } from "@/lib/social/companionActions";
import type { SleeperProfile } from "@/lib/social/types";
import type { SleeperView } from "@/lib/social/useSleeper";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { Heading, Note } from "@/ui/text";
import { lightPalette, usePalette } from "@/ui/theme";

import { CompanionActor } from "./companionActor";
import { ProfileBio } from "./profileBio";
import { ProfileTags } from "./profileTags";

type ProfileCardProps = { profile: SleeperProfile; view: SleeperView };

export function ProfileCard({ profile, view }: ProfileCardProps) {
  const { t, formatNumber } = useI18n();
  const { displayName, self } = profile;
  const [action, setAction] = useState(() => pickCompanionAction());
  useFocusEffect(useCallback(() => setAction(pickCompanionAction()), []));
  const likes = `♡ ${formatNumber(profile.likes)}`;

  return (
    <ThemeGlass style={styles.card}>
      <View style={styles.head}>
        <CompanionActor action={action} buddyId={profile.buddyId} companion={profile.companion} size={80} />
        <View style={styles.about}>
          <Heading numberOfLines={1}>{displayName}</Heading>
          <ProfileBio bio={profile.bio} onSaved={(bio) => view.edit({ bio })} self={self} />
          <ProfileTags onSaved={(tags) => view.edit({ tags })} self={self} tags={profile.tags} />
          <Note>{profile.public ? likes : `${likes} · ${t("socialNotPublic")}`}</Note>
          <View
            accessibilityLabel={t("slpxCompanionLabel", { value0: displayName, value1: t(action.label) })}
            accessibilityRole="image"
            accessible
            style={styles.action}
          >
            <Tag label={`✨ ${t(action.label)}`} />
          </View>
        </View>
      </View>
      {self ? (
        <Button
          label={t("socialSharingLink")}
          onPress={() => open("/social-sharing")}
          size="compact"
          variant="secondary"
        />
      ) : (
        <LikeAndFollow profile={profile} view={view} />
      )}
    </ThemeGlass>
  );
}

function LikeAndFollow({ profile, view }: ProfileCardProps) {
  const { t } = useI18n();
  const { brand } = usePalette();
  const { liked, following } = profile;
  return (
    <View style={styles.buttons}>
      <Button
        accessibilityState={{ selected: liked }}
        icon={<AppIcon color={liked ? lightPalette.onButton : brand} name="like" selected={liked} size={15} />}
        label={t(liked ? "socialLiked" : "socialLike")}
        onPress={() => view.toggleLike(profile)}
        size="compact"
        style={styles.button}
        variant={liked ? "primary" : "secondary"}
      />
      <Button
        accessibilityState={{ selected: following }}
        label={t(following ? "socialFollowingOn" : "socialFollow")}
        onPress={() => view.toggleFollow(profile)}
        size="compact"
        style={styles.button}
        variant={following ? "secondary" : "primary"}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  head: { flexDirection: "row", alignItems: "center", gap: 14 },
  about: { flex: 1, gap: 6 },
  action: { alignItems: "flex-start" },
  buttons: { flexDirection: "row", gap: 10 },
  button: { flex: 1 },
});
