import { type RefObject, useEffect } from "react";

const CONTROLS =
  ":is(a[href], button, input, select, textarea, [tabindex]):not(:disabled, [tabindex='-1'], [aria-disabled=true])";
/** A press that moves less is a click. */
const DRAG_START = 5;

/** Lets the keyboard scroll an area that holds no control, and the mouse drag a sideways one. */
export function useScrollReach(area: RefObject<unknown>, sideways?: boolean | null): void {
  useEffect(() => {
    const { current } = area;
    if (!(current instanceof HTMLElement)) return undefined;
    const forget = keepReachable(current);
    const release = sideways ? letDrag(current) : undefined;
    return () => {
      forget();
      release?.();
    };
  }, [area, sideways]);
}

/** Whoever can't reach a control in the area must reach the area itself, as soon as it has more than it shows. */
function keepReachable(area: HTMLElement) {
  const update = () => {
    const overflows = area.scrollHeight > area.clientHeight || area.scrollWidth > area.clientWidth;
    if (overflows && !area.querySelector(CONTROLS)) area.tabIndex = 0;
    else area.removeAttribute("tabindex");
  };
  const sizes = new ResizeObserver(update);
  sizes.observe(area);
  for (const content of area.children) sizes.observe(content);
  return () => sizes.disconnect();
}

function letDrag(area: HTMLElement) {
  let drag: { x: number; left: number; moved: boolean } | null = null;

  const start = (event: PointerEvent) => {
    if (event.pointerType !== "mouse" || event.button !== 0) return;
    drag = { x: event.clientX, left: area.scrollLeft, moved: false };
    window.addEventListener("pointermove", move);
    window.addEventListener("pointerup", end);
  };
  const move = (event: PointerEvent) => {
    if (!drag) return;
    const way = event.clientX - drag.x;
    if (!drag.moved && Math.abs(way) < DRAG_START) return;
    drag.moved = true;
    // Snapping would hold the row in its place.
    area.style.scrollSnapType = "none";
    area.style.userSelect = "none";
    area.scrollLeft = drag.left - way;
  };
  const end = () => {
    window.removeEventListener("pointermove", move);
    window.removeEventListener("pointerup", end);
    area.style.scrollSnapType = "";
    area.style.userSelect = "";
    // The click of this press follows at once, if it comes.
    setTimeout(() => (drag = null));
  };
  const dropClick = (event: MouseEvent) => {
    if (drag?.moved) event.stopPropagation();
  };
  const keepPicture = (event: DragEvent) => event.preventDefault();

  area.addEventListener("pointerdown", start);
  area.addEventListener("click", dropClick, true);
  area.addEventListener("dragstart", keepPicture);
  return () => {
    end();
    area.removeEventListener("pointerdown", start);
    area.removeEventListener("click", dropClick, true);
    area.removeEventListener("dragstart", keepPicture);
  };
}
