import { NetworkStateType } from "expo-network";

import { type Connectivity, watchConnectivity } from "./connectivity";

const { WIFI, CELLULAR } = NetworkStateType;

test("the revision grows when a new attempt at the server is worth it", () => {
  let state: Connectivity = { online: true, active: true, revision: 0 };
  const publish = jest.fn((next: Connectivity) => (state = next));
  const watch = watchConnectivity(state, publish);
  const steps: [report: () => void, online: boolean, active: boolean, revision: number][] = [
    [() => watch.network({ isConnected: true, isInternetReachable: true, type: WIFI }), true, true, 0],
    [() => watch.network({ isConnected: true, type: CELLULAR }), true, true, 1],
    [() => watch.network({ type: undefined }), true, true, 1],
    [() => watch.network({ isConnected: true, isInternetReachable: false, type: WIFI }), false, true, 1],
    [() => watch.network({ isConnected: true, isInternetReachable: true, type: WIFI }), true, true, 2],
    [() => watch.appState("background"), true, false, 2],
    [() => watch.appState("inactive"), true, false, 2],
    [() => watch.appState("active"), true, true, 3],
  ];
  for (const [report, online, active, revision] of steps) {
    report();
    expect(state).toEqual({ online, active, revision });
  }
  // A report that changes nothing tells nobody.
  expect(publish).toHaveBeenCalledTimes(5);
});
