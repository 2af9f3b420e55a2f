/** Fills the screens with samples where there is no account or no data. For test builds only. */
export const DEMO_ENABLED: boolean = false;

/** No server knows such an id: never ask for it. */
export function isDemoId(value: unknown): boolean {
  return typeof value === "string" && value.startsWith("demo-");
}
