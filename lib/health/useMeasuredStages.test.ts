import { renderHook } from "@testing-library/react";

import { namedNight } from "@/testing/sampleNights";

import { type MeasuredStages, useMeasuredStages } from "./useMeasuredStages";

const mock = { online: true, connection: undefined as unknown, error: null as unknown, list: {} };
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => mock }));
jest.mock("./healthSync", () => ({ useHealthSync: () => ({ controller: null, state: mock }) }));
jest.mock("./useWellness", () => ({
  useWellness: (_days: number, enabled: boolean) => (enabled ? mock.list : { data: null, error: null }),
  useWellnessReport: () => ({ data: null, error: null }),
}));

const night = namedNight("good", new Date(2026, 2, 7, 9));
const watch = { connection: { status: "active" } };
const data = { episodes: [] };

test.each<[string, Partial<typeof mock>, MeasuredStages["lack"]]>([
  ["somebody without a watch", { connection: null }, "unconnected"],
  [
    "a watch that was disconnected, while offline",
    { connection: { status: "disconnected" }, online: false },
    "unconnected",
  ],
  ["a start that hasn't asked the server yet", {}, "loading"],
  ["a start offline", { online: false }, "failed"],
  ["a server that doesn't answer", { error: new Error("down") }, "failed"],
  ["a watch whose records load", { ...watch, list: { data: null, error: null } }, "loading"],
  ["a watch whose records don't load", { ...watch, list: { data: null, error: "healthSyncFailed" } }, "failed"],
  ["a night that the watch didn't measure", { ...watch, list: { data, error: null } }, "unmeasured"],
  ["the same, known from before a failure", { ...watch, online: false, list: { data, error: "down" } }, "unmeasured"],
])("%s", (_who, state, lack) => {
  Object.assign(mock, { online: true, connection: undefined, error: null, list: {} }, state);
  expect(renderHook(() => useMeasuredStages(night, false)).result.current).toMatchObject({ stages: [], lack });
});
