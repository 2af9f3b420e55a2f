/** Other ways than a finger to turn a wheel; only the browser has any (see `wheelInput.web.ts`). */
export function useWheelInput(_selected: number, _count: number, _choose: (row: number) => void): object {
  return {};
}
