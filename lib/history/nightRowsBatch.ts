export const NIGHT_ROWS_BATCH = 20;

/** `grownAt` is the height of the content when rows were last added. */
export type NightRowsState = { limit: number; grownAt: number };

/** Another batch once the end is within a viewport and the last one is laid out; else the very same state. */
export function nextNightRows(
  state: NightRowsState,
  total: number,
  { offset, viewport, content }: { offset: number; viewport: number; content: number },
): NightRowsState {
  if (state.limit >= total || content <= state.grownAt || offset + 2 * viewport < content) return state;
  return { limit: state.limit + NIGHT_ROWS_BATCH, grownAt: content };
}
