import * as json from "@/lib/json/readers";
import { MINUTE, SECOND } from "@/lib/time/durations";
import { inTime } from "@/native/browser/inTime";

import type { LocalNotices, NoticeTap } from "./types";

/** What a phone's system would hold; all tabs share it. */
const LIST_KEY = "browser.notices";
/** Timers stand still while a computer sleeps, so a long wait is taken in short ones. */
const LONGEST_WAIT_MS = 30 * SECOND;
/** A hidden tab's timers run late. What is later than this was due while the page was closed. */
const STALE_MS = 5 * MINUTE;
/** A browser's question doesn't stand in the way, and so it may stay unanswered. */
const ANSWER_MS = 30 * SECOND;

const readNotice = json.object({ id: json.string, title: json.string, body: json.string, at: json.number });
type Waiting = json.Read<typeof readNotice>;

const tapListeners = new Set<(tap: NoticeTap) => void>();
let shows = async (_id: string) => true;
let timer: ReturnType<typeof setTimeout> | undefined;

const waiting = () => json.parseOr(localStorage.getItem(LIST_KEY), json.goodRows(readNotice), []);
const without = (id: string) => waiting().filter((notice) => notice.id !== id);
const systemPermission = () => (typeof Notification === "undefined" ? "denied" : Notification.permission);

function keep(notices: Waiting[]): void {
  localStorage.setItem(LIST_KEY, JSON.stringify(notices));
  waitForNext();
}

function waitForNext(): void {
  clearTimeout(timer);
  const times = waiting().map(({ at }) => at - Date.now());
  if (times.length > 0) timer = setTimeout(deliverDue, Math.min(LONGEST_WAIT_MS, ...times));
}

function deliverDue(): void {
  const now = Date.now();
  const notices = waiting();
  const due = notices.filter(({ at }) => at <= now);
  if (due.length === 0) return waitForNext();
  keep(notices.filter(({ at }) => at > now));
  // Some browsers on phones let no page show a notification by itself.
  void Promise.allSettled(due.filter(({ at }) => now - at <= STALE_MS).map(show));
}

async function show({ id, title, body, at }: Waiting): Promise<void> {
  if (systemPermission() !== "granted" || !(await shows(id))) return;
  // The tag makes one of two when another tab shows it, too.
  const notification = new Notification(title, { body, tag: id });
  notification.onclick = () => {
    window.focus();
    notification.close();
    tapListeners.forEach((listener) => listener({ id, shownAt: at }));
  };
}

export const localNotices: LocalNotices = {
  setForegroundRule(rule) {
    shows = rule;
    // From here on the page delivers, also what an earlier visit or another tab has left.
    window.addEventListener("storage", ({ key }) => key === LIST_KEY && waitForNext());
    waitForNext();
  },
  async permission({ ask = false } = {}) {
    if (ask && systemPermission() === "default") {
      await inTime(Notification.requestPermission(), ANSWER_MS).catch(() => undefined);
    }
    return systemPermission() === "granted" ? "granted" : "denied";
  },
  openChannel: async ({ importance }) => importance,
  deleteChannel: async () => undefined,
  scheduledIds: async () => waiting().map(({ id }) => id),
  schedule: async ({ id, title, body, date }) => keep([...without(id), { id, title, body, at: date.getTime() }]),
  cancel: async (id) => keep(without(id)),
  onTap(listener) {
    tapListeners.add(listener);
    return () => tapListeners.delete(listener);
  },
};
