/** What the plain store keeps of a person, and so what goes with an account. */
export const ACCOUNT_STORAGE = {
  /** Goes whoever is deleted. */
  shared: [
    "zevivu.nights.v1",
    "zevivu.local-ownership.v1",
    "zevivu.buddy",
    "zevivu.challenge",
    "zevivu.challenge.legacy-owner.v1",
    "zevivu.highlight.hidden.v1",
    "zevivu.invite",
    "zevivu.pendingLink.v1",
    "zevivu.clipboardLink.seen.v1",
    "zevivu.installation.v1",
    "zevivu.session.v1",
    "zevivu.guest.v1",
    "zevivu.analytics.milestones.v1",
    "zevivu.home-coach.v1",
    "zevivu.push.v1",
    "zevivu.bedtime.schedule.v2",
    "zevivu.wakeAlarm.v1",
    "zevivu.home.morning-score",
    "zevivu.launch.choice.v1",
    "zevivu.widget.v1",
    "zevivu.home-perks.v1",
  ],
  /** Every key that begins so goes, too. */
  sharedPrefixes: [
    "zevivu.challenge.v2.",
    "zevivu.campaign.reminders.v1.",
    "zevivu.campaign.read.v1.",
    "zevivu.nights.v1.corrupt.",
  ],
  /** A colon and the person's id, or "guest", follow. */
  identity: [
    "zevivu.diagnostics.native.v1",
    "zevivu.home.habits.v1",
    "zevivu.experiments.v1",
    "zevivu.shareInvite.v1",
    "zevivu.lessons.v1",
    "zevivu.bedtime.plan.v1",
    "zevivu.insights.sent.v1",
    "zevivu.insights.share.v1",
    "zevivu.insights.delete.v1",
    "zevivu.sound.log.v1",
    "zevivu.life.plans.v2",
    "zevivu.life.plan.v1",
    "zevivu.caffeine.log.v1",
    "zevivu.life.tracker.v1",
    "zevivu.revoz.moments.v1",
    "zevivu.companion.personality.v1",
    "zevivu.challenge.seen.v1",
    "zevivu.invite-card-celebrated.v1",
    "zevivu.moments.v1",
    "zevivu.myDorm.v1",
    "zevivu.quest.report-day",
    "zevivu.quest.highlight-day",
  ],
  /** A dot and the person's id follow. */
  identityDot: ["zevivu.sync.v1", "zevivu.history.v1"],
} as const;

/** No account data: settings of the device, secure texts that are deleted in steps of their own, and names of notices. */
export const DEVICE_KEYS = [
  "zevivu.accountDeletion.v1",
  "zevivu.android-update-snooze.v1",
  "zevivu.announcements.read.v1",
  "zevivu.appearance.v2",
  "zevivu.launch.seen.v1",
  "zevivu.deferredLink.checked.v1",
  "zevivu.clipboardLink.probe.v1",
  "zevivu.language.v1",
  "zevivu.sleep-lab.v1",
  "zevivu.sleep-lab.v2",
  "zevivu.features.v1",
  "zevivu.session.v2",
  "zevivu.health.library.v1",
  "zevivu.health.control.v1.",
  "zevivu.health.key.v1.",
  "zevivu.bedtime.",
  "zevivu.morning-report",
  "zevivu.butler.",
] as const;

/** Picks the keys that belong to one identity, a user id or "guest", or to everybody on this device, and their set-aside copies. */
export function accountStorageKeys(keys: readonly string[], userId: string): string[] {
  const { shared, sharedPrefixes, identity, identityDot } = ACCOUNT_STORAGE;
  const own = new Set<string>([
    ...shared,
    ...identity.map((key) => `${key}:${userId}`),
    ...identityDot.map((key) => `${key}.${userId}`),
  ]);
  const prefixes = [...sharedPrefixes, ...[...own].map((key) => `${key}.corrupt.`)];
  return keys.filter((key) => own.has(key) || prefixes.some((prefix) => key.startsWith(prefix)));
}
