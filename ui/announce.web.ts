let region: HTMLElement | undefined;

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
  spoken.textContent = "";
  setTimeout(() => {
    spoken.textContent = text;
  }, 50);
}
