const APP = "Zevivu";

/** A screen gets its address just after it shows. A title set before that would rename the last one in the history. */
const ADDRESS_MS = 100;

/** As a screen reader calls it. */
function nameOf(heading: Element): string {
  const words = heading.cloneNode(true) as Element;
  words.querySelectorAll("[aria-hidden=true]").forEach((hidden) => hidden.remove());
  return heading.getAttribute("aria-label") ?? words.textContent;
}

/** From now on the page is called after the heading of the screen in front, whatever that says by then. */
export function followHeading(): void {
  let title = document.title;
  let soon: ReturnType<typeof setTimeout>;
  const follow = () => {
    const headings = [...document.querySelectorAll("h1:not([inert] *, [aria-modal] *)")];
    // The screens below another one of the same area stay on the page, without a size.
    const heading = headings.find((one) => one.getClientRects().length > 0);
    const next = heading ? `${nameOf(heading)} · ${APP}` : APP;
    if (next === title) return;
    title = next;
    clearTimeout(soon);
    soon = setTimeout(() => (document.title = next), ADDRESS_MS);
  };
  new MutationObserver(follow).observe(document.body, {
    attributeFilter: ["inert"],
    characterData: true,
    childList: true,
    subtree: true,
  });
}
