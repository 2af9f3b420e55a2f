import { useEffect, useRef } from "react";

import { ModalLayer } from "./modalLayer";
import type { TopLayerProps } from "./types";

type Shown = { back(): void };

/** A step that the browser hasn't made by then, it won't make. */
const STEP_MS = 500;

/** The highest comes last. */
const shown: Shown[] = [];
/** Where the page stands in the tab's history while a layer shows. */
let place = 0;
let returning = false;
/** Until then, a step through the history is the page's own, such as the router's way back. */
let ownStepUntil = 0;

const placeNow = () => window.navigation?.currentEntry?.index ?? 0;

/** The browser has left the page already: it is brought back, and the router hears of neither. */
function closeInstead(event: PopStateEvent): void {
  const top = shown.at(-1);
  const own = performance.now() < ownStepUntil;
  ownStepUntil = 0;
  if (!returning && (own || !top)) return;
  event.stopImmediatePropagation();
  returning = !returning;
  if (!returning) return;
  history.go(place - placeNow() || 1);
  top?.back();
}

let watching = false;

/** Tells the browser's Back from the page's own steps, which look the same when they arrive. */
function watchHistory(): void {
  if (watching) return;
  watching = true;
  const go = history.go.bind(history);
  history.go = (steps) => {
    ownStepUntil = performance.now() + STEP_MS;
    go(steps);
  };
  window.addEventListener("popstate", closeInstead, { capture: true });
}

/** The browser's Back closes a layer before it leaves the page. */
export function TopLayer(props: TopLayerProps) {
  const { visible, onBack } = props;
  const back = useRef(onBack);
  useEffect(() => {
    back.current = onBack;
  }, [onBack]);

  useEffect(() => {
    if (!visible) return undefined;
    watchHistory();
    const layer = { back: () => back.current() };
    if (shown.length === 0) place = placeNow();
    shown.push(layer);
    return () => void shown.splice(shown.indexOf(layer), 1);
  }, [visible]);

  return <ModalLayer {...props} />;
}
