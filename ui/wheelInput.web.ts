import { type KeyboardEvent, useEffect, useRef } from "react";

/** A mouse wheel gives about 100 points a notch, a touchpad many small steps: either turns row by row. */
const POINTS_PER_ROW = 40;

/** Makes a wheel a slider that the keyboard and the mouse wheel turn. */
export function useWheelInput(selected: number, count: number, choose: (row: number) => void) {
  const ref = useRef<HTMLElement>(null);
  const scrolled = useRef(0);

  useEffect(() => {
    const element = ref.current;
    const onScroll = (event: WheelEvent) => {
      event.preventDefault();
      scrolled.current += event.deltaY;
      if (Math.abs(scrolled.current) < POINTS_PER_ROW) return;
      choose(selected + Math.sign(scrolled.current));
      scrolled.current = 0;
    };
    // Not passive, or the page would scroll along.
    element?.addEventListener("wheel", onScroll, { passive: false });
    return () => element?.removeEventListener("wheel", onScroll);
  });

  const rows: Partial<Record<string, number>> = {
    ArrowUp: selected + 1,
    ArrowRight: selected + 1,
    ArrowDown: selected - 1,
    ArrowLeft: selected - 1,
    Home: 0,
    End: count - 1,
  };
  return {
    ref,
    tabIndex: 0,
    "aria-valuemin": 0,
    "aria-valuemax": count - 1,
    "aria-valuenow": selected,
    onKeyDown: (event: KeyboardEvent) => {
      const row = rows[event.key];
      if (row === undefined) return;
      event.preventDefault();
      choose(row);
    },
  };
}
