import AsyncStorage from "@react-native-async-storage/async-storage";
import { act, render } from "@testing-library/react";

import { fetchFeatures } from "./api";
import {
  ALL_ON,
  FEATURES_KEY,
  FeaturesProvider,
  loadFeatures,
  parseFeatures,
  refreshFeatures,
  useFeature,
  useLaunchDays,
} from "./features";
import { battleSignupState, msUntilNextDay, parseCalendarDay } from "./launchDays";

jest.mock("./api", () => ({ fetchFeatures: jest.fn() }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ online: true, active: true, revision: 0 }) }));

function Shop() {
  return <>{`${useFeature("shop") ? "open" : "closed"}, ${useLaunchDays().ip_launch.day}`}</>;
}

test("what the server says stands, even when the stored flags are read later", async () => {
  let finishReading = (_text: string) => undefined as void;
  jest.spyOn(AsyncStorage, "getItem").mockReturnValueOnce(new Promise((resolve) => (finishReading = resolve)));
  jest.mocked(fetchFeatures).mockResolvedValueOnce({ launches: { ip_launch: "2026-12-24" } });
  const { container } = render(
    <FeaturesProvider>
      <Shop />
    </FeaturesProvider>,
  );
  await act(async () => undefined);
  await act(async () => finishReading('{"shop":false}'));
  expect(container.textContent).toBe("open, 24");
  expect(JSON.parse((await AsyncStorage.getItem(FEATURES_KEY)) ?? "")).toEqual({
    ...ALL_ON,
    launches: { battle_signup: "2026-11-15", ip_launch: "2026-12-24" },
  });
});

test("without the server the stored flags apply", async () => {
  await AsyncStorage.setItem(FEATURES_KEY, '{"shop":false,"launches":{"ip_launch":"2031-01-10"}}');
  jest.mocked(fetchFeatures).mockRejectedValueOnce(new Error("offline"));
  const { container } = render(
    <FeaturesProvider>
      <Shop />
    </FeaturesProvider>,
  );
  await act(async () => undefined);
  expect(container.textContent).toBe("closed, 30");
  await AsyncStorage.setItem(FEATURES_KEY, "{broken");
  await expect(loadFeatures()).resolves.toEqual(ALL_ON);
});

test("a refresh outside the screens is kept, and a failed one changes nothing", async () => {
  jest
    .mocked(fetchFeatures)
    .mockResolvedValueOnce({ features: { shop: false } })
    .mockRejectedValueOnce(new Error("offline"));
  await refreshFeatures();
  await expect(refreshFeatures()).rejects.toThrow("offline");
  await expect(loadFeatures()).resolves.toEqual({ ...ALL_ON, shop: false });
});

test("only false itself switches a feature off", () => {
  const features = parseFeatures({ battles: 0, dorms: "false", shop: null, sleep_v2: false });
  expect(features).toEqual({ ...ALL_ON, sleep_v2: false });
});

test.each([
  ["2028-02-29", { year: 2028, month: 2, day: 29 }],
  ["2026-02-29", null],
  ["2026-13-01", null],
  ["2026-11-5", null],
  ["2031-01-10", null],
])("the day %s", (text, day) => {
  expect(parseCalendarDay(text)).toEqual(day);
});

test("a launch comes at local midnight", () => {
  const state = (...time: [number, number, number, number, number?]) => battleSignupState(new Date(...time));
  expect(state(2026, 10, 14, 23)).toEqual({ launched: false, daysLeft: 1 });
  expect(state(2026, 9, 20, 0)).toEqual({ launched: false, daysLeft: 26 });
  expect(state(2026, 10, 15, 0)).toEqual({ launched: true, daysLeft: 0 });
  expect(msUntilNextDay(new Date(2026, 10, 14, 23, 59, 59, 500))).toBe(1_500);
});
