const APP = "Zevivu";

/** As a screen reader calls it. */
function nameOf(heading: Element): string {
  const words = heading.cloneNode(true) as Element;
  words.querySelectorAll("[aria-hidden=true]").forEach((hidden) => hidden.remove());
  return heading.getAttribute("aria-label") ?? words.textContent;
}

/** From now on the page is called after the heading of the screen in front, whatever that says by then. */
export function followHeading(): void {
  const follow = () => {
    const headings = [...document.querySelectorAll("h1:not([inert] *, [aria-modal] *)")];
    // The screens below another one of the same area stay on the page, without a size.
    const heading = headings.find((one) => one.getClientRects().length > 0);
    const title = heading ? `${nameOf(heading)} · ${APP}` : APP;
    if (document.title !== title) document.title = title;
  };
  new MutationObserver(follow).observe(document.body, {
    attributeFilter: ["inert"],
    characterData: true,
    childList: true,
    subtree: true,
  });
}
