/** Props for a view whose content can be seen but neither touched nor read out for now. */
export function useOutOfReach(out: boolean): object {
  return { "aria-hidden": out, pointerEvents: out ? "none" : "auto" };
}
