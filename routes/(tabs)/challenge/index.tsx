import { useLocalSearchParams } from "expo-router";
import { StyleSheet, View } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

import { ChallengeTitle } from "@/components/challenge/challengeTitle";
import { useChallengeViews } from "@/components/challenge/challengeViews";
import { useI18n } from "@/i18n/language";
import { useBattles } from "@/lib/battle/useBattle";
import { Page, TAB_EDGES } from "@/ui/page";
import { ScrollArea } from "@/ui/scrollArea";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { Spacing } from "@/ui/theme";
import { HomeSize } from "@/ui/tones";
import { VovuDidi } from "@/ui/vovuDidi";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function ChallengeScreen() {
  const { t } = useI18n();
  const { view } = useLocalSearchParams<{ view?: string }>();
  const { views, shown, pick } = useChallengeViews(view);
  const battles = useBattles();

  return (
    <Page backdrop={<VovuDidi />} edges={TAB_EDGES} gap={0} margin={0} scroll={false}>
      <View style={styles.head}>
        <ChallengeTitle />
        <SegmentedTabs
          height={HomeSize.pill + 2}
          onChange={pick}
          options={views.map(({ id, icon, label }) => ({ value: id, icon, label: t(label) }))}
          value={shown.id}
        />
      </View>
      {shown.scrollsItself ? (
        <Animated.View key={shown.id} entering={FadeIn.duration(180)} style={styles.fill}>
          <shown.Content battles={battles} />
        </Animated.View>
      ) : (
        <ScrollArea key={shown.id} contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
          <shown.Content battles={battles} />
        </ScrollArea>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  head: { gap: 12, paddingHorizontal: Spacing.three, paddingVertical: 12 },
  fill: { flex: 1, paddingHorizontal: Spacing.three },
  content: { paddingHorizontal: Spacing.three, paddingBottom: 28 },
});
