import { View } from "react-native";

import { useI18n } from "@/i18n/language";
import { iconLabel, lifeKeyCopy } from "@/lib/life/lifeCopy";
import type { LifePlanKey } from "@/lib/life/lifePlan";
import type { LifePlanScreenState } from "@/lib/life/useLifePlanScreen";
import { Button } from "@/ui/button";
import { showDialog } from "@/ui/dialogQueue";
import { Subheading } from "@/ui/text";

import { CaffeineQuickAdd } from "./caffeineQuickAdd";
import { look } from "./lifeLook";
import { PlanBlock } from "./planBlock";
import { PlanSwitcher } from "./planSwitcher";

export function SavedPlans({ screen, selected }: { screen: LifePlanScreenState; selected: LifePlanKey }) {
  const { t } = useI18n();
  const askToDelete = () =>
    showDialog(t("mpxRemoveTitle", { value0: iconLabel(t, lifeKeyCopy(selected)) }), t("mpxRemoveBody"), [
      { text: t("cancel"), style: "cancel" },
      { text: t("mpxRemove"), style: "destructive", onPress: () => void screen.discard(selected) },
    ]);
  return (
    <>
      <Subheading>{t("lifxSavedTitle")}</Subheading>
      {!screen.editing && (
        <PlanSwitcher goals={screen.keys} onAdd={screen.planFor} onSelect={screen.select} selected={selected} />
      )}
      <PlanBlock screen={screen} />
      <View style={look.wrap}>
        <Button
          label={t("lifxRestart")}
          onPress={() => screen.planFor(selected)}
          size="compact"
          style={look.grow}
          variant="text"
        />
        <Button
          destructive
          disabled={screen.busy}
          label={`🗑 ${t("mpxRemove")}`}
          onPress={askToDelete}
          size="compact"
          style={look.grow}
          variant="text"
        />
      </View>
      <CaffeineQuickAdd />
    </>
  );
}
