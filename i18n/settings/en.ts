const en = {
  followSystem: "Follow system",
  appearance: "Appearance",
  appearanceDescription: "Choose a look for Zevivu, or follow your device’s appearance.",
  appearanceSaveError: "Could not save your appearance. Please try again.",
  lightMode: "Light",
  darkMode: "Dark",
  languageDescription: "Choose your app language. Changes apply immediately.",
  languageSaveError: "Could not save your language. Please try again.",
} as const;

export default en;
