let region: HTMLElement | undefined;
let next: ReturnType<typeof setTimeout> | undefined;

function liveRegion(): HTMLElement {
  if (region?.isConnected) return region;
  region = document.createElement("div");
  region.setAttribute("aria-live", "polite");
  region.style.cssText = "position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)";
  document.body.append(region);
  return region;
}

/** Has the screen reader say something that no element on the screen tells. */
export function announce(text: string): void {
  const spoken = liveRegion();
  // Only a change is read out, so the same text again needs an empty moment in between.
  silence();
  next = setTimeout(() => {
    spoken.textContent = text;
  }, 50);
}

/** Takes back what was said: it would stay on the page for whoever reads on. */
export function silence(): void {
  clearTimeout(next);
  if (region) region.textContent = "";
}
