type Layer = { back(): void };

/** A step that the browser hasn't made by then, it won't make. */
const STEP_MS = 500;

/** The highest comes last. */
const shown: Layer[] = [];
/** Closes once the page is back in its place: what it opens then comes after that. */
let closing: Layer | undefined;
/** Where the page stands in the tab's history while a layer shows. */
let place = 0;
/** Until then, a step through the history is the page's own, such as the router's way back. */
let ownStepUntil = 0;

const placeNow = () => window.navigation?.currentEntry?.index ?? 0;
const marked = (spare: boolean): unknown => ({ ...history.state, spare });

const go = history.go.bind(history);
history.go = (steps) => {
  ownStepUntil = performance.now() + STEP_MS;
  go(steps);
};

// This module loads with the outermost layout. The router starts after that, and so it hears of each step later.
window.addEventListener("popstate", (event) => {
  const top = shown.at(-1);
  const own = performance.now() < ownStepUntil;
  ownStepUntil = 0;
  if (closing) {
    if (shown.includes(closing)) closing.back();
    closing = undefined;
  } else if (top && !own) {
    // The browser has left the page already: it is brought back, and the router hears of neither.
    closing = top;
    go(place - placeNow() || 1);
  } else if (history.state?.spare) {
    // With nothing below, the page stays here, so the entry has to speak for it.
    history.replaceState(marked(false), "", window.navigation.entries()[placeNow() + 1]?.url);
    go(-1);
  } else return;
  event.stopImmediatePropagation();
});

/** From the app's first page, Back leaves without a word to it, so it gets a spare one below. */
function keepBackInside(): void {
  const { navigation } = window;
  // Browsers pass over what a page adds before anybody has touched it.
  if (!navigation || !navigator.userActivation.hasBeenActive) return;
  if (navigation.entries()[placeNow() - 1]?.sameDocument) return;
  history.replaceState(marked(true), "");
  history.pushState(marked(false), "");
}

/** From now on the browser's Back closes this layer, until the function that comes back is called. */
export function takeBrowserBack(layer: Layer): () => void {
  if (shown.length === 0) {
    keepBackInside();
    place = placeNow();
  }
  shown.push(layer);
  return () => void shown.splice(shown.indexOf(layer), 1);
}
