import { act, fireEvent, screen } from "@testing-library/react-native";
import { type Href, router } from "expo-router";
import { AppState, type AppStateStatus } from "react-native";
import { GestureDetector } from "react-native-gesture-handler";

import { reportFault } from "./faults";
import { inspectHost } from "./inspect";
import { awaitReplies } from "./network";
import { isCallable, isWorklet, toUI } from "./uiRuntime";

const STEP_MS = 500;
/** Calls that follow one another within a step; more would be a loop. */
const MOST_ROUND_TRIPS = 20;
const LAYOUT = { x: 0, y: 0, width: 360, height: 200 };
const GESTURE_STEPS = ["onBegin", "onStart", "onUpdate", "onEnd", "onFinalize"];

const laidOut = new WeakSet<object>();

export const hosts = () => screen.UNSAFE_root.findAll((node) => typeof node.type === "string");

/** Does what the native side does with new views: the splash and the card stack wait for it. */
function layOut(): void {
  for (const node of hosts()) {
    inspectHost(node);
    if (laidOut.has(node)) continue;
    laidOut.add(node);
    node.props.onLayout?.({ persist() {}, nativeEvent: { layout: LAYOUT } });
    node.props.onDisplay?.({ nativeEvent: {} });
  }
}

/** Lets time pass on the fake clock, with the server's replies, and inspects whatever is drawn. */
export async function settle(ms = 1_000): Promise<void> {
  for (let passed = 0; passed < ms; passed += STEP_MS) {
    for (let trip = 0, busy = true; busy && trip < MOST_ROUND_TRIPS; trip += 1) busy = await act(awaitReplies);
    await act(async () => layOut());
    await act(() => jest.advanceTimersByTimeAsync(STEP_MS).catch((error) => reportFault(`thrown: ${String(error)}`)));
  }
  hosts().forEach(inspectHost);
}

/** Every text that is mounted, also on the screens below, with "|" between them. */
export function texts(): string {
  return hosts()
    .flatMap((node) => node.children.filter((child) => typeof child === "string"))
    .join("|");
}

export async function visit(target: Href, ms?: number): Promise<void> {
  await act(async () => router.push(target));
  await settle(ms);
}

/** The app goes to the background, or comes back. */
export async function turnTo(state: AppStateStatus): Promise<void> {
  AppState.currentState = state;
  await act(async () => {
    for (const [event, hear] of jest.mocked(AppState.addEventListener).mock.calls) if (event === "change") hear(state);
  });
}

/** Presses the topmost control of that name. */
export async function press(name: string | RegExp, { role = "button", ms = 1_000 } = {}): Promise<void> {
  const control = screen.queryAllByRole(role, { name }).at(-1);
  if (!control) throw new Error(`No ${role} "${name}" among: ${texts()}`);
  await act(async () => void fireEvent.press(control));
  await settle(ms);
}

export async function fillIn(label: string | RegExp, text: string): Promise<void> {
  await act(async () => void fireEvent.changeText(screen.getByLabelText(label), text));
  await settle(STEP_MS);
}

function swipeAt(step: number) {
  const translationY = -20 * step;
  const y = 140 + translationY;
  return { x: 50, y, absoluteX: 50, absoluteY: y, translationX: 0, translationY, velocityX: 0, velocityY: -900 };
}

/** Plays a swipe upwards to every gesture that is mounted, on the thread on which a phone would. */
export async function playGestures(): Promise<void> {
  const gestures = screen.UNSAFE_queryAllByType(GestureDetector).flatMap(({ props }) => props.gesture.toGestureArray());
  for (const { handlers, config } of gestures) {
    for (const [step, name] of GESTURE_STEPS.entries()) {
      const handler = isWorklet(handlers[name]) && !config.runOnJS ? toUI(handlers[name]) : handlers[name];
      if (isCallable(handler)) await act(async () => void handler(swipeAt(step), true));
    }
  }
  await settle(2_000);
}
