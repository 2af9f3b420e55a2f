import { useIsFocused } from "expo-router";
import { type ReactElement, useEffect, useLayoutEffect, useRef } from "react";

const FILL = {
  display: "flex",
  flexDirection: "column",
  flex: 1,
  minHeight: 0,
  position: "relative",
  zIndex: 0,
} as const;

/** The screen behind turns inert a render later, and a heading may still be loading or hidden by its entrance. */
const RECOVER_AFTER_MS = [0, 150, 500, 1_200];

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
    if (!inFront || !navigator.userActivation?.hasBeenActive) return undefined;
    const recover = () => {
      if (focusIsLost()) lastFocused.current?.focus({ preventScroll: true });
      if (focusIsLost() && screen.current) focusHeading(screen.current);
    };
    const timers = RECOVER_AFTER_MS.map((ms) => setTimeout(recover, ms));
    return () => timers.forEach(clearTimeout);
  }, [inFront]);

  return (
    <div ref={screen} style={FILL} onFocus={({ target }) => (lastFocused.current = target)}>
      {children}
    </div>
  );
}

export const screenLayout = ({ children }: { children: ReactElement }) => <InFront>{children}</InFront>;
