/** Local midnight of the day of `at`, or of a day before or after it. */
export function startOfLocalDay(at: Date | number, days = 0): Date {
  const date = new Date(at);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);
}
