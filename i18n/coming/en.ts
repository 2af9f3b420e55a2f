const en = {
  coming_profile: "Profile",
  coming_email: "E-mail settings",
  coming_info: "Information",
  coming_personality: "Sleep personality",
  comingBody: "This part of Zevivu is still being made. Your nights are recorded and kept all the same.",
} as const;

export default en;
