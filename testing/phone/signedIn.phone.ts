import { act } from "@testing-library/react-native";
import type { ReactTestInstance } from "react-test-renderer";

import { open } from "@/lib/app/navigation";
import { nightsOf } from "@/server/accountNights";

import { hosts, settle } from "./drive";
import { testEveryRoute } from "./everyRoute";
import { ownersOf } from "./inspect";
import { launch } from "./launch";

testEveryRoute(async () => {
  const app = await launch({ as: "Mina", seed: "livedIn" });
  const [latest] = app.account ? nightsOf(app.account) : [];
  return { ...app, nightId: String(latest?.sessionId) };
});

const isInHiddenTab = ({ props, parent }: ReactTestInstance): boolean =>
  (props.focused === false && "route" in props) || (parent !== null && isInHiddenTab(parent));

test("hidden tabs neither re-render nor animate", async () => {
  await launch({ as: "Mina", seed: "livedIn" });
  for (const tab of ["/challenge", "/community", "/profile", "/"] as const) {
    await act(async () => open(tab));
    await settle(4_000);
    const hidden = hosts().filter(isInHiddenTab);
    expect(hidden).not.toHaveLength(0);
    const before = hidden.map(({ props }) => ({ props, style: JSON.stringify(props.jestAnimatedStyle?.value) }));
    await settle(500);
    const restless = hidden.filter(
      ({ props }, at) =>
        props !== before[at]?.props || JSON.stringify(props.jestAnimatedStyle?.value) !== before[at]?.style,
    );
    expect(restless.map((node) => `behind ${tab}: ${ownersOf(node)}`)).toEqual([]);
  }
});
