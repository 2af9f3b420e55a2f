/** Puts the focus on something that is itself no stop of the Tab key; the next stop is the first one in it. */
export function takeFocus(element: HTMLElement): void {
  element.tabIndex = -1;
  element.style.outline = "none";
  element.focus({ preventScroll: true });
  // Whoever walks back through a dialog would otherwise end up here, in place of its last button.
  element.addEventListener("blur", () => element.removeAttribute("tabindex"), { once: true });
}
