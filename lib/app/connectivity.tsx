import * as Network from "expo-network";
import { createContext, type ReactNode, useContext, useEffect, useState } from "react";
import { AppState } from "react-native";

/** Whether the server may be reachable now; `revision` increases whenever a retry is worthwhile. */
export type Connectivity = { online: boolean; active: boolean; revision: number };

type NetworkReport = Pick<Network.NetworkState, "isConnected" | "isInternetReachable" | "type">;

const ConnectivityContext = createContext<Connectivity | null>(null);

function isOnline(report: NetworkReport): boolean {
  return report.isConnected !== false && report.isInternetReachable !== false;
}

/** Turns the device's reports into connectivity states; `publish` is called only on changes. */
export function watchConnectivity(initial: Connectivity, publish: (state: Connectivity) => void) {
  let state = initial;
  let lastOnline = true;
  let lastType: NetworkReport["type"];
  let lastActive = initial.active;

  const update = (next: Connectivity) => {
    if (next.online === state.online && next.active === state.active && next.revision === state.revision) return;
    state = next;
    publish(state);
  };
  return {
    network(report: NetworkReport) {
      const online = isOnline(report);
      const sameNetwork = lastOnline && (!lastType || !report.type || lastType === report.type);
      update({ ...state, online, revision: state.revision + (online && !sameNetwork ? 1 : 0) });
      lastOnline = online;
      lastType = report.type;
    },
    appState(name: string) {
      const active = name === "active";
      update({ ...state, active, revision: state.revision + (active && !lastActive ? 1 : 0) });
      lastActive = active;
    },
  };
}

function startState(): Connectivity {
  const background = AppState.currentState === "background" || AppState.currentState === "inactive";
  return { online: true, active: !background, revision: 0 };
}

export function ConnectivityProvider({ children }: { children: ReactNode }) {
  const [first] = useState(startState);
  const [state, setState] = useState(first);

  useEffect(() => {
    let stopped = false;
    let reported = false;
    const watch = watchConnectivity(first, (next) => {
      if (!stopped) setState(next);
    });
    const network = Network.addNetworkStateListener((report) => {
      reported = true;
      watch.network(report);
    });
    Network.getNetworkStateAsync().then(
      (report) => {
        if (!reported) watch.network(report);
      },
      () => undefined,
    );
    const app = AppState.addEventListener("change", watch.appState);
    // Catches a change between the first render and this subscription.
    const { active } = startState();
    if (active !== first.active) watch.appState(active ? "active" : "background");
    return () => {
      stopped = true;
      network.remove();
      app.remove();
    };
  }, [first]);

  return <ConnectivityContext.Provider value={state}>{children}</ConnectivityContext.Provider>;
}

export function useConnectivity(): Connectivity {
  const state = useContext(ConnectivityContext);
  if (!state) throw new Error("useConnectivity must be used inside ConnectivityProvider");
  return state;
}
