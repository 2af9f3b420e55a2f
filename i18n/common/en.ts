const en = {
  startSleep: "Start sleep",
  you: "You",
  signInDetails: "Sign in",
  cancel: "Cancel",
  tryAgain: "Try again",
  loadingLabel: "Loading",
  back: "Back",
  guestAccount: "Guest",
  gotIt: "Got it",
  checkInClose: "Close",
  homeZevivuAi: "Vorazo ZE",
  sleepScore: "Sleep score",
  lastNight: "Last night",
  reportMinutes: "{{value0}} min",
  durationHoursMinutes: "{{value0}}h {{value1}}m",
} as const;

export default en;
