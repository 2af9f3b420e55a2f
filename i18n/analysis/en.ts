const en = {
  rpxFindGoal: "Sleep goal",
  rpxFindVersus: "Against your average",
  rpxFindLatency: "Falling asleep",
  rpxFindEfficiency: "Sleep efficiency",
  rpxFindSnore: "Snoring",
  rpxFindSnoreHalf: "When you snored",
  rpxFindRestless: "Least settled stretch",
  rpxFindTalk: "Sleep talk",
  rpxFindQuiet: "Quiet night",
  rpxFindRhythm: "Bedtime rhythm",
  rpxFindCause: "Habit link",
  reportAiGoalGap: "{{value1}} short of your {{value0}} h goal.",
  reportAiGoalMet: "You reached your {{value0}} h goal.",
  deepVsUp: "{{value0}} points above your recent average.",
  deepVsDown: "{{value0}} points below your recent average.",
  deepVsSame: "About the same as your recent average.",
  rpxAiLatencyGood: "You fell asleep in {{value0}} min, within the typical 20.",
  reportNoteLatency:
    "Falling asleep took {{value0}} min — a steadier bedtime and less evening light usually shorten it.",
  rpxAiEfficiencyGood: "{{value0}}% of your time in bed was sleep, above the typical 85%.",
  rpxAiEfficiencyWatch:
    "{{value0}}% of your time in bed was sleep, under the typical 85%. Time lying awake pulls the score down.",
  rpxAiSnoreTotal: "About {{value0}} min of snoring in total.",
  rpxAiSnoreLongest: "The longest spell was at {{value0}} and lasted {{value1}} s.",
  reportNoteSnoreLate:
    "{{value0}}% of your snoring came in the second half of the night — often linked to alcohol, a blocked nose " +
    "or sleeping on your back.",
  reportNoteSnoreEarly: "{{value0}}% of your snoring came in the first half of the night.",
  reportNoteRestless: "Most restless around {{value0}} ({{value1}} movements).",
  reportNoteTalk:
    "You talked in your sleep {{value0}} times — usually harmless; stress and short sleep make it more likely.",
  reportNoteTalk_one: "You talked in your sleep once — usually harmless; stress and short sleep make it more likely.",
  reportNoteQuiet: "A quiet night: no snoring, talking or restlessness detected.",
  rpxAiRhythmSteady:
    "Over {{value0}} nights your bedtimes stayed within {{value1}} min of each other: a steady rhythm.",
  rpxAiRhythmLate: "You went to bed {{value0}} min later than usual.",
  rpxAiRhythmEarly: "You went to bed {{value0}} min earlier than usual.",
  rpxAiRhythmVaried:
    "Bedtimes varied by {{value0}} min over {{value1}} nights. A steadier bedtime usually makes falling asleep easier.",
  deepCauseLine: "In your own records, nights with \"{{value0}}\" score {{value1}} points lower on average.",
  deepCauseNone: "A few more morning check-ins and I can find which habits affect your sleep, from your own data.",
  deepQWake: "Why do I wake at night?",
  deepQSnore: "Is my snoring a concern?",
  deepQDeeper: "How can I sleep deeper?",
  deepLatency: "Time to fall asleep",
  deepLatencyRef: "Typical ≤ 20 min",
  deepEfficiency: "Sleep efficiency",
  deepEfficiencyRef: "Typical ≥ 85%",
  deepWakeups: "Turns / movement",
  deepWakeupsRef: "Typical < 12",
  deepSnore: "Snoring",
  deepSnoreRef: "Typical < 10 min",
  deepMinutes: "{{value0}} min",
  deepPercent: "{{value0}}%",
  deepTimes: "{{value0}}×",
  deepHours: "{{value0}} h {{value1}} m",
  deepEventSnore: "Snoring {{value0}} s",
  deepEventMovement: "Turned over",
  deepEventTalk: "Sleep talking",
  deepEventCough: "Cough",
  deepHeadShort:
    "You slept {{value0}}, {{value1}} minutes short of the 8-hour goal. Your sleep structure was good; the night " +
    "was just too short.",
  deepHeadShortPlain:
    "You slept {{value0}}, {{value1}} minutes short of the 8-hour goal. The measures below show what to watch.",
  deepHeadRestless: "I picked up {{value0}} turns last night. That is on the high side, so sleep was unsettled.",
  deepHeadSnore: "You snored for about {{value0}} minutes in total last night. Worth keeping an eye on.",
  deepHeadFine: "A steady night: every measure is in the healthy range 👏",
  deepHeadMixed: "A fairly steady night; the measures marked below are worth watching.",
  deepTryShort: "Go to bed 30 minutes earlier to close part of the gap.",
  deepTryRestless: "Cool the bedroom to 18–20 °C and do 5 minutes of slow breathing before bed.",
  deepTrySnore: "Try sleeping on your side, and skip alcohol in the 3 hours before bed.",
  deepTryFine: "Keep the same wake-up time to steady your rhythm.",
  deepTryCause: "And skip \"{{value0}}\" tonight.",
  deepNoDetail:
    "This night's moment-by-moment detail is not on this device, only its totals, so I can't say when things happened.",
  deepAWake:
    "You moved {{value1}} times in the half hour around {{value0}}, your least settled stretch. Later in the " +
    "night there is less deep sleep and more dreaming, so waking is easier; heat, light or noise make it more likely.",
  deepAWakeOnce:
    "You only turned over once, at {{value0}}, and settled again quickly. Brief waking is normal later in the " +
    "night, and you usually will not remember it.",
  deepAWakeApart:
    "You turned over {{value0}} times, each time well apart from the others, and settled again quickly. Brief " +
    "waking is normal later in the night, and you usually will not remember it.",
  deepAWakeCalm: "I did not pick up any clear waking last night; the second half was calm.",
  deepASnore:
    "The longest snoring spell was at {{value0}} and lasted {{value1}} seconds, so it was light overall. " +
    "Occasional light snoring is common; side sleeping and no alcohol before bed help.",
  deepASnoreMuch:
    "The longest snoring spell was at {{value0}} and lasted {{value1}} seconds, but over the night it came to " +
    "about {{value2}} minutes, and that is worth keeping an eye on. Side sleeping and no alcohol before bed help.",
  deepASafety:
    "If someone sees you stop breathing or wake gasping, or you are very sleepy during the day, please see a " +
    "doctor about a sleep study.",
  deepASnoreNone: "No snoring detected last night. Nice!",
  deepADeeper:
    "The three things that help most: wake up at the same time every day (weekends too); dim the lights and put " +
    "the phone away an hour before bed; no coffee or tea after 2 pm. Keep it up for a week and I'll compare the " +
    "before and after.",
  deepADeeperCause: "For you, the first thing to change is \"{{value0}}\".",
} as const;

export default en;
