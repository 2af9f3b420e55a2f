import { ChoiceScreen } from "@/components/settings/choiceScreen";
import { LANGUAGE_NAMES, SUPPORTED_LOCALES, useI18n } from "@/i18n/language";

export default function LanguageScreen() {
  const { t, preference, setPreference, systemLocale } = useI18n();
  return (
    <ChoiceScreen
      title={t("language")}
      description={t("languageDescription")}
      descriptionFirst
      options={[
        { value: "system", label: t("followSystem"), note: LANGUAGE_NAMES[systemLocale] },
        ...SUPPORTED_LOCALES.map((locale) => ({ value: locale, label: LANGUAGE_NAMES[locale] })),
      ]}
      selected={preference}
      save={setPreference}
      saveError="languageSaveError"
    />
  );
}
