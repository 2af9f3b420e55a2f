/** A browser has no home-screen widget. */
export function SleepWidgetSync() {
  return null;
}
