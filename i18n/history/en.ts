const en = {
  noSavedNightYet: "No saved night yet",
  historyRestoring: "Restoring sleep history from your account…",
  historyRestoreFailed: "Could not restore sleep history. Your existing records are still available. Please retry.",
  historyRestorePending: "Connect to the internet to restore your saved sleep history.",
} as const;

export default en;
