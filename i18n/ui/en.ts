const en = {
  share: "Share",
  home: "Home",
  preview: "Preview",
  rvxStackOpen: "Show all {{value0}} cards",
  rvxStackClose: "Stack them back",
  rvxStackOpened: "Cards fanned out",
  rvxStackClosed: "Cards stacked",
  wakeAlarm: "Wake alarm",
  alarmSetTime: "Set time",
  alarmHour: "Hour",
  alarmMinute: "Minute",
  whxAm: "AM",
  whxPm: "PM",
  whxPeriod: "AM or PM",
} as const;

export default en;
