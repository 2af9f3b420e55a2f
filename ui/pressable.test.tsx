import { createEvent, fireEvent, render, screen } from "@testing-library/react";
import { View } from "react-native";

import { Pressable } from "./pressable";

test.each([
  ["button", { selected: true }, "aria-pressed"],
  ["radio", { selected: true }, "aria-checked"],
  ["tab", { selected: true }, "aria-selected"],
  ["checkbox", { checked: true }, "aria-checked"],
] as const)("a screen reader hears the state of a %s", (role, state, attribute) => {
  render(<Pressable accessibilityRole={role} accessibilityState={state} />);
  expect(screen.getByRole(role).getAttribute(attribute)).toBe("true");
});

test("the space bar presses what is no button, too", () => {
  const onPress = jest.fn();
  render(<Pressable accessibilityRole="checkbox" onPress={onPress} />);
  fireEvent.keyDown(screen.getByRole("checkbox"), { key: " " });
  expect(onPress).toHaveBeenCalledTimes(1);
});

test.each([
  { chosen: "a", key: "ArrowDown", focused: "c", presses: ["c"] },
  { chosen: "a", key: "ArrowLeft", focused: "d", presses: ["d"] },
  { chosen: null, key: "ArrowRight", focused: "c", presses: [] },
])("$key among radio buttons, with $chosen chosen, moves to $focused", ({ chosen, key, focused, presses }) => {
  const pressed: string[] = [];
  render(
    <View accessibilityRole="radiogroup">
      {["a", "b", "c", "d"].map((name) => (
        <Pressable
          key={name}
          accessibilityLabel={name}
          accessibilityRole="radio"
          accessibilityState={{ checked: name === chosen }}
          disabled={name === "b"}
          onPress={() => pressed.push(name)}
        />
      ))}
    </View>,
  );
  fireEvent.keyDown(screen.getByLabelText("a"), { key });
  expect(document.activeElement).toBe(screen.getByLabelText(focused));
  expect(pressed).toEqual(presses);
});

test.each([
  { second: "the control that slid under the finger", name: "next", after: 200, at: 100, presses: ["first"] },
  { second: "the same control", name: "first", after: 50, at: 100, presses: ["first", "first"] },
  { second: "a control beside it", name: "next", after: 50, at: 144, presses: ["first", "next"] },
  { second: "a control for fast fingers", name: "tick", after: 50, at: 100, presses: ["first", "tick"] },
  { second: "a control there, after a look", name: "next", after: 450, at: 100, presses: ["first", "next"] },
  { second: "a control there, by key", name: "next", after: 50, at: 100, detail: 0, presses: ["first", "next"] },
])("a second tap on $second", ({ name, after, at, detail = 1, presses }) => {
  const pressed: string[] = [];
  render(
    <View>
      {["first", "next", "tick"].map((label) => (
        <Pressable
          key={label}
          accessibilityLabel={label}
          accessibilityRole="button"
          onPress={() => pressed.push(label)}
          quick={label === "tick"}
        />
      ))}
    </View>,
  );
  const tap = (label: string, timestamp: number, pageY: number, taps = 1) => {
    const click = createEvent.click(screen.getByLabelText(label), { detail: taps });
    fireEvent(screen.getByLabelText(label), Object.assign(click, { pageX: 100, pageY, timestamp }));
  };
  tap("first", 10_000, 100);
  tap(name, 10_000 + after, at, detail);
  expect(pressed).toEqual(presses);
  tap("first", 20_000, 0);
});
