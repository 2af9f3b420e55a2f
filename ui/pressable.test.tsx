import { fireEvent, render, screen } from "@testing-library/react";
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
