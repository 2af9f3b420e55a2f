const en = {
  rcfxTagArtist: "Artist",
  rcfxTagEngineer: "Engineer",
  rcfxTagDesigner: "Designer",
  rcfxTagStudent: "Student",
  rcfxTagCreator: "Creator",
  rcfxTagFounder: "Founder",
  rcfxTagNurseDoctor: "Nurse / doctor",
  rcfxTagParent: "Parent",
  rcfxTagGamer: "Gamer",
  rcfxTagAthlete: "Athlete",
  rcfxTagBeauty: "Glow-up",
  rcfxTagFocus: "Focus",
  rcfxTagImmunity: "Immunity",
  rcfxTagLessCaffeine: "Less caffeine",
  rcfxTagEarlyBird: "Early riser",
  rcfxTagShiftWork: "Shift work",
  rcfxTagLoseFat: "Losing fat",
  rcfxTagGainMuscle: "Building muscle",
} as const;

export default en;
