export type Notice = { id: string; title: string; body: string; date: Date; channelId: string };

export type NoticeChannel = { id: string; name: string; importance: NoticeImportance };
export type NoticeImportance = "low" | "default" | "high";

/** "quiet" notices arrive, but without a banner or a sound. */
export type NoticePermission = "granted" | "quiet" | "denied";

export type NoticeTap = { id: string; shownAt: number; data?: unknown };

/** Notifications that the device shows by itself at their time, with its default sound. */
export type LocalNotices = {
  /** Decides, by its id, whether a notification shows while the app is open. */
  setForegroundRule(shows: (id: string) => Promise<boolean>): void;
  /** With `ask`, the person is asked when the system still allows that. */
  permission(options?: { ask?: boolean }): Promise<NoticePermission>;
  /** Creates or renames a channel, and tells the importance that the person left it with. */
  openChannel(channel: NoticeChannel): Promise<NoticeImportance>;
  deleteChannel(id: string): Promise<void>;
  scheduledIds(): Promise<string[]>;
  /** Replaces a notice with the same id. */
  schedule(notice: Notice): Promise<void>;
  cancel(id: string): Promise<void>;
  /** Hears taps on any notification, also the one that opened the app; the result stops it. */
  onTap(listener: (tap: NoticeTap) => void): () => void;
};
