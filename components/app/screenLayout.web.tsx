import { useIsFocused } from "expo-router";
import { type ReactElement, useEffect, useLayoutEffect, useRef } from "react";

import { goBack } from "@/lib/app/navigation";
import { followHeading } from "@/native/browser/pageTitle";
import { takeFocus } from "@/native/browser/takeFocus";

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
  if (heading) takeFocus(heading);
}

/** The Escape key closes a card that floats over another screen, unless a dialog or a sheet stands above it. */
function useEscape(floating: boolean): void {
  useEffect(() => {
    if (!floating) return undefined;
    const leave = ({ key }: KeyboardEvent) => {
      if (key === "Escape" && !document.querySelector("[aria-modal]")) goBack("/");
    };
    window.addEventListener("keyup", leave);
    return () => window.removeEventListener("keyup", leave);
  }, [floating]);
}

type Screen = { children: ReactElement; options: { presentation?: string } };

/** Keeps the keyboard in the screen that is in front: on the control it left from, or else on the heading. */
function InFront({ children, options }: Screen) {
  const inFront = useIsFocused();
  const screen = useRef<HTMLDivElement>(null);
  const lastFocused = useRef<HTMLElement>(null);
  useEscape(inFront && options.presentation === "transparentModal");

  useLayoutEffect(() => {
    if (screen.current) screen.current.inert = !inFront;
  }, [inFront]);

  useEffect(() => {
    if (!inFront) return undefined;
    const recover = () => {
      if (focusIsLost()) lastFocused.current?.focus({ preventScroll: true });
      if (focusIsLost() && screen.current) focusHeading(screen.current);
    };
    // A page that has just loaded has no focus to lose.
    const delays = navigator.userActivation?.hasBeenActive ? RECOVER_AFTER_MS : [];
    const timers = delays.map((ms) => setTimeout(recover, ms));
    // A layer gives the focus back to what opened it, which may be gone by then.
    const layers = new MutationObserver((changes) => {
      if (changes.some(({ removedNodes }) => removedNodes.length > 0)) recover();
    });
    layers.observe(document.body, { childList: true });
    return () => {
      timers.forEach(clearTimeout);
      layers.disconnect();
    };
  }, [inFront]);

  return (
    <div ref={screen} style={FILL} onFocus={({ target }) => (lastFocused.current = target)}>
      {children}
    </div>
  );
}

export const screenLayout = (screen: Screen) => <InFront {...screen} />;

followHeading();
