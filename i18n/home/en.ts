const en = {
  homeGreetingMorning: "Good morning.",
  homeGreetingAfternoon: "Good afternoon.",
  homeGreetingEvening: "Good evening.",
  homeSample: "Sample",
  homeRecordFirstNight: "Track a night",
  viewReport: "View report",
  seeTracking: "See tracking",
  homeBeforeBreathe: "Breathe · 5min",
  homeBreatheHint: "Opens a 5-minute paced breathing guide.",
  breathingIn: "Breathe in",
  breathingHold: "Hold",
  breathingOut: "Breathe out",
  breathingHint: "Follow the circle: in for 4 seconds, out for 6. Stop any time.",
  recipeBreathingRhythm: "In-hold-out {{value0}} s · {{value1}} min",
  breathingEnd: "Done",
  breathingCountsIn: "{{value0}} s more and it counts for tonight",
  breathingCounted: "Counted for tonight's plan ✓",
} as const;

export default en;
