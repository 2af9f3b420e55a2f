const en = {
  skyMorningTitle: "Good morning",
  skyMorningLine: "{{value0}} is up with you. Here's how the night went.",
  skyDayTitle: "You're up",
  skyStillNightTitle: "It's still night",
  skyStillNightLine: "Here's your sleep so far. Rest again if you can.",
  skyNoScore: "Too short to score",
  timeAsleep: "Time asleep",
  rpxVsAvgShort: "vs avg",
  summaryFullReport: "View full report",
  dataSheetCheckIn: "Morning check-in · +{{value0}} SUP",
} as const;

export default en;
