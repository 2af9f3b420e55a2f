const en = {
  snore: "Snore",
  cough: "Cough",
  talk: "Sleep talking",
  tossing: "Tossing",
  noise: "Noise",
  unevenBreath: "Uneven breath",
  unknownNight: "Unknown night",
  couldNotStopSleepTracking: "Could not stop sleep tracking.",
  recoveredAlarmTitle: "Your last sleep record was interrupted",
  recoveredAlarmMessage: "Your {{value0}} wake alarm is still set. Keep it or cancel it?",
  recoveredAlarmKeep: "Keep alarm",
  recoveredAlarmCancel: "Cancel alarm",
} as const;

export default en;
