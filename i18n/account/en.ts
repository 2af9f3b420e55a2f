const en = {
  loginTitle: "Start your journey to better sleep",
  loginSubtitle: "Track your sleep. Find your bedtime rhythm.",
  lgxPrivacy: "Audio stays on your phone.",
  language: "Language",
  continueWithGoogle: "Continue with Google",
  continueWithApple: "Continue with Apple",
  appleSignInNote: "You can keep your e-mail address private with Apple.",
  loginOr: "or",
  continueAsGuest: "Continue as guest",
  loginDataSummary:
    "Apple and Google accounts stay separate. Sign in to sync sleep summaries; audio stays on this device. " +
    "Guest records are lost if you delete the app.",
  loginDataDetails: "Sign-in & data details",
  signInLocalHistoryNotice:
    "Guest sleep summaries and preferences link to your first account. Records linked to another account are not " +
    "uploaded to this one. Audio stays on this device.",
  guestLocalNotice:
    "Track sleep and join challenges without an account. Records stay on this device; deleting the app removes " +
    "them. Cloud sync and the sleep leaderboard need sign-in.",
  googleSignInUnavailable: "Google sign-in is unavailable in this build. You can continue as a guest.",
  signInWindowBlocked: "Your browser blocked the sign-in window. Allow pop-ups for this page and try again.",
  unexpectedSigninCallback: "Unexpected sign-in callback.",
  signInFirst: "Sign in first.",

  yourAccount: "Your account",
  accountPrivacy:
    "Signed in as {{email}}. Each night syncs as a summary: times, score, and counts of snores, coughs and sleep talk. Audio stays on this phone.",
  cloudSyncing: "Syncing your sleep records…",
  cloudSyncPending: "Cloud sync is waiting for a connection.",
  cloudSyncFailed: "Cloud sync failed. Previously saved records remain available. Please retry.",
  cloudSyncComplete: "Cloud sync is up to date.",
  retryCloudSync: "Retry sync",
  signOut: "Sign out",
  neededToAppearOnTheLiveBoardSleep:
    "Needed to appear on the live board. Sleep tracking works without signing in. The Zevivu server stores your " +
    "name, buddy, and night summaries — not microphone audio.",
  nickname: "Nickname",
  yourNickname: "Your nickname",
  nicknameLoading: "Loading account…",
  yourNicknameIsSetNoMoreChangesAre: "Your nickname is set. No more changes are available.",
  youCanChangeYourNicknameOneMoreTime: "You can change your nickname one more time.",
  choose216LettersOrNumbersYouCanMake: "Choose 2–16 letters or numbers. You can make one correction later.",
  nicknameSaving: "Saving name…",
  saveName: "Save name",
  nicknameSaved: "Nickname saved",
  savedThisNameIsWhatOthersSeeOn: "Saved. This name is what others see on the board.",
  nicknameUnchanged: "Edit your nickname to enable saving.",

  accountDataSettings: "Account & data",
  accountDeleteDanger: "Dangerous actions",
  accountDeleteGuest: "Clear local data",
  accountDeleteGuestBody: "Clears sleep records on this phone. This can't be undone.",
  accountDeleteTitle: "Delete account",
  accountDeleteBody: "Your account stops now. Data is deleted after {{days}} days. You can cancel before then.",
  accountDeleteLocal: "Sleep records on this phone are cleared. Photos stay.",
  accountDeleteStatus: "Status: {{status}}. Cleanup scheduled: {{date}}.",
  accountDeleteScheduled: "Awaiting permanent cleanup",
  accountDeletePurging: "Permanent cleanup in progress",
  accountDeleteComplete: "Permanent deletion complete",
  accountDeleteCancelled: "Deletion cancelled",
  accountDeleteVerification:
    "Verify the account you want to delete or restore. Verification does not create an account.",
  accountDeleteVerify: "Verify with Google",
  accountDeleteVerifyApple: "Verify with Apple",
  accountDeleteConfirm: "Delete after {{days}} days",
  accountDeleteNow: "Permanently delete now",
  accountDeleteNowBody: "Your account is deleted now. This can't be undone.",
  accountDeleteRestore: "Cancel deletion",
  accountDeleteRestoreBody: "Your account stays. Data already cleared from this phone is gone.",
  accountDeleteRestored: "Deletion cancelled. Sign in again to use your account. Local recordings cannot be restored.",
  accountDeleteClose: "Back to sign in",
  accountDeleteManage: "Manage account deletion",
  accountDeleteAccepted: "Deletion request accepted",
  accountDeleteLocalCleared: "Local Zevivu data cleared.",
  accountDeleteCleaning: "Stopping sync and clearing local data…",
  accountDeleteCleanupFailed:
    "Local cleanup is incomplete. Your account remains inaccessible. Retry to finish before using this app.",
  accountDeleteNotDone: "Your account was not deleted, and your data is still here. To delete it, please try again.",
  accountDeleteRetry: "Retry deletion cleanup",
} as const;

export default en;
