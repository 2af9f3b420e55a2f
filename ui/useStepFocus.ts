/** On phones the focus of a screen reader stays on the button, and live regions tell what is new. */
export function useStepFocus(_step: unknown): object {
  return {};
}
