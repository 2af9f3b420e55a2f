const en = {
  meLoginSync: "Sign in to sync",
  sleepRecords: "Sleep records",
  recordsSaved: "{{value0}} saved",
  appVersion: "Version {{version}}",
} as const;

export default en;
