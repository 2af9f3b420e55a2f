import { useEffect, useRef } from "react";

import { ModalLayer } from "./modalLayer";
import type { TopLayerProps } from "./types";

type Shown = { back(): void };

/** The highest comes last. */
const shown: Shown[] = [];
/** Where the page stands in the tab's history while a layer shows. */
let place = 0;
let returning = false;

const placeNow = () => window.navigation?.currentEntry?.index ?? 0;

/** The browser has left the page already: it is brought back, and the router hears of neither. */
function closeInstead(event: PopStateEvent): void {
  const top = shown.at(-1);
  if (!returning && !top) return;
  event.stopImmediatePropagation();
  returning = !returning;
  if (!returning) return;
  history.go(place - placeNow() || 1);
  top?.back();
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
    const layer = { back: () => back.current() };
    if (shown.length === 0) place = placeNow();
    shown.push(layer);
    window.addEventListener("popstate", closeInstead, { capture: true });
    return () => void shown.splice(shown.indexOf(layer), 1);
  }, [visible]);

  return <ModalLayer {...props} />;
}
