const en = {
  aiHabitCaffeine: "Coffee or tea after 2 pm",
  aiHabitScreen: "Phone 30+ minutes before bed",
  aiHabitAlcohol: "Alcohol in the evening",
  aiHabitExercise: "Exercise during the day",
  aiHabitStress: "Stressful days",
  aiHabitNap: "Naps over 30 minutes",
  aiHabitLateMeal: "Meals within 3 hours of bed",
  aiHabitWarmRoom: "A warm bedroom",
  aiHabitWater: "2+ glasses in the hour before bed",
} as const;

export default en;
