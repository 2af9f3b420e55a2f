import { useIsFocused } from "expo-router";
import { type ReactElement, useEffect, useLayoutEffect, useRef } from "react";

const FILL = { display: "flex", flexDirection: "column", flex: 1, minHeight: 0, position: "relative", zIndex: 0 } as const;

function focusIsLost(): boolean {
  const { activeElement, body } = document;
  return !activeElement || activeElement === body || activeElement.closest("[inert]") !== null;
}

function focusHeading(screen: HTMLElement): void {
  const heading = screen.querySelector<HTMLElement>("[role=heading]:not([inert] *)");
  if (!heading) return;
  heading.tabIndex = -1;
  heading.style.outline = "none";
  heading.focus({ preventScroll: true });
}

/** Keeps the keyboard in the screen that is in front: on the control it left from, or else on the heading. */
function InFront({ children }: { children: ReactElement }) {
  const inFront = useIsFocused();
  const screen = useRef<HTMLDivElement>(null);
  const lastFocused = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    if (screen.current) screen.current.inert = !inFront;
  }, [inFront]);

  useEffect(() => {
    // A page that has just loaded has no focus to lose.
    if (!inFront || !screen.current || !navigator.userActivation?.hasBeenActive) return;
    if (focusIsLost()) lastFocused.current?.focus({ preventScroll: true });
    if (focusIsLost()) focusHeading(screen.current);
  }, [inFront]);

  return (
    <div ref={screen} style={FILL} onFocus={({ target }) => (lastFocused.current = target)}>
      {children}
    </div>
  );
}

export const screenLayout = ({ children }: { children: ReactElement }) => <InFront>{children}</InFront>;
