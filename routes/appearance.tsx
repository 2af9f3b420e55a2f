import { ChoiceScreen } from "@/components/settings/choiceScreen";
import { useI18n } from "@/i18n/language";
import { useAppearance } from "@/ui/theme";

export default function AppearanceScreen() {
  const { t } = useI18n();
  const { preference, setPreference } = useAppearance();
  return (
    <ChoiceScreen
      title={t("appearance")}
      description={t("appearanceDescription")}
      options={[
        { value: "system", label: t("followSystem") },
        { value: "light", label: t("lightMode") },
        { value: "dark", label: t("darkMode") },
      ]}
      selected={preference}
      save={setPreference}
      saveError="appearanceSaveError"
    />
  );
}
