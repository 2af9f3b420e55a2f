const en = {
  challenge: "Challenge",
  recipeTabShort: "Recipes",
  me: "Me",
  screenUnavailable: "This screen couldn’t load",
  screenUnavailableHint: "Please try again to return to the app.",
  appUpdateTitle: "Time to update Zevivu",
  appUpdateBody:
    "This version is too old to keep using. Update to the latest version to continue: your nights and data stay with you.",
  appUpdateCta: "Update now",
  androidUpdateTitle: "Update available",
  androidUpdateMessage: "Version {{version}} is ready.",
  androidUpdateDownload: "Download update",
  androidUpdateLater: "Later",
  androidUpdateDownloadError: "Couldn't open the download. Try again.",
  widgetStreak: "Streak",
  widgetStreakUnit: "days",
  widgetStreakUnit_one: "day",
  widgetStreakAlive: "Keep your streak alive!",
  widgetTracking: "Sleeping",
} as const;

export default en;
