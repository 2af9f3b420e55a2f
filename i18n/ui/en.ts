const en = {
  share: "Share",
  home: "Home",
  preview: "Preview",
} as const;

export default en;
