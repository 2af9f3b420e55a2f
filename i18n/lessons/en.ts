const en = {
  lessonDurationTitle: "How much sleep is enough?",
  lessonDurationBody:
    "Most adults need seven hours or more. In one study, people who had six hours in bed for two weeks grew slower and less attentive day after day, yet felt only a little sleepier. How you feel is a poor guide to how much sleep you are missing.",
  lessonDurationFact: "Your body gets used to six hours of sleep a night.",
  lessonDurationKey: "Seven hours or more",
  lessonDurationWhy: "You get used to the feeling, but your attention keeps slipping.",
  lessonImmunityTitle: "Sleep and your defences",
  lessonImmunityBody:
    "Researchers measured the sleep of 164 healthy adults for a week, then gave them nose drops with a cold virus. Those who slept under six hours were about four times as likely to catch the cold as those who slept more than seven.",
  lessonImmunityFact: "Short sleep makes you more likely to catch a cold.",
  lessonImmunityKey: "Sleep protects you",
  lessonImmunityWhy: "Given the same virus, short sleepers fell ill far more often.",
  lessonCaffeineTitle: "Caffeine stays late",
  lessonCaffeineBody:
    "About half of the caffeine you drink is still in you five hours later. In one study a large dose, about four cups of coffee, taken six hours before bed cut measured sleep by more than an hour. Have your last cup by early afternoon.",
  lessonCaffeineFact: "Coffee six hours before bed can't affect your sleep.",
  lessonCaffeineKey: "Stop by early afternoon",
  lessonCaffeineWhy: "It can still shorten your night, even when you don't notice.",
  lessonAlcoholTitle: "The nightcap's catch",
  lessonAlcoholBody:
    "Alcohol helps you drop off, and the first hours can be deep. As your body clears it, the second half of the night grows lighter and more broken, and dream sleep starts later. Leave a few hours between your last drink and bed.",
  lessonAlcoholFact: "A drink before bed gives you a better night.",
  lessonAlcoholKey: "Asleep sooner, awake more",
  lessonAlcoholWhy: "You fall asleep faster, but wake more in the second half of the night.",
  lessonLightTitle: "Screens and your body clock",
  lessonLightBody:
    "Evening light tells your brain that it is still day. People who read on a bright tablet for hours before bed made less melatonin, took longer to fall asleep and were less alert next morning than after a printed book. Dim your screens in the last hour.",
  lessonLightFact: "A bright screen at night can delay your body clock.",
  lessonLightKey: "Dim the last hour",
  lessonLightWhy: "Light holds back melatonin, your body's signal for night.",
  lessonRegularityTitle: "Same time, every day",
  lessonRegularityBody:
    "Your body clock thrives on routine. Among students followed for a month, irregular sleepers slept as long as regular ones, but their clocks ran more than two hours later and their grades tended to be lower. Keep your waking time steady, weekends too.",
  lessonRegularityFact: "As long as you get enough hours, it doesn't matter when you sleep.",
  lessonRegularityKey: "A steady waking time",
  lessonRegularityWhy: "Shifting hours move your body clock, much like jet lag.",
  lessonTemperatureTitle: "A cool room",
  lessonTemperatureBody:
    "Your core temperature falls as you fall asleep. A hot, humid room gets in the way: you wake more often and get less deep sleep and dream sleep. Keep the bedroom on the cool side and let the bedding keep you comfortable.",
  lessonTemperatureFact: "A bedroom that is too warm reduces deep sleep.",
  lessonTemperatureKey: "Cool room, warm bed",
  lessonTemperatureWhy: "Your body has to shed heat to sleep deeply.",
  lessonExerciseTitle: "Move by day, sleep by night",
  lessonExerciseBody:
    "Across 66 studies, people who exercised regularly fell asleep sooner and rated their sleep better. Even a single session helped a little. It needn't be hard: a brisk walk on most days is a good start.",
  lessonExerciseFact: "Regular exercise improves the quality of your sleep.",
  lessonExerciseKey: "Move on most days",
  lessonExerciseWhy: "The benefit is small after one day and grows with the habit.",
  lessonNapTitle: "The short nap",
  lessonNapBody:
    "After a short night, a ten-minute afternoon nap lifted alertness at once and for over two hours. After thirty minutes, people first woke up groggy. Nap briefly and early in the afternoon, so that you are still sleepy at bedtime.",
  lessonNapFact: "A ten-minute nap is enough to make you more alert.",
  lessonNapKey: "Short and early",
  lessonNapWhy: "A short nap ends before deep sleep, so you wake up clear.",
} as const;

export default en;
