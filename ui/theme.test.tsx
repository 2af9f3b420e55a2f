import { act, renderHook, waitFor } from "@testing-library/react";
import { Appearance } from "react-native";

import { keyValueStore } from "@/native/keyValueStore";

import { darkPalette, lightPalette, THEME_STORAGE_KEY, ThemeProvider, useAppearance, usePalette } from "./theme";

async function start(stored: string | null, device: "light" | "dark") {
  if (stored === null) await keyValueStore.removeItem(THEME_STORAGE_KEY);
  else await keyValueStore.setItem(THEME_STORAGE_KEY, stored);
  jest.spyOn(Appearance, "getColorScheme").mockReturnValue(device);
  const { result } = renderHook(useAppearance, { wrapper: ThemeProvider });
  expect(result.current).toMatchObject({ ready: false, palette: lightPalette });
  await waitFor(() => expect(result.current.ready).toBe(true));
  return result;
}

afterEach(() => jest.restoreAllMocks());

test.each([
  [null, "dark", lightPalette],
  ["auto", "dark", lightPalette],
  ["system", "dark", darkPalette],
  ["system", "light", lightPalette],
  ["dark", "light", darkPalette],
] as const)("a stored choice of %s on a %s device", async (stored, device, palette) => {
  expect((await start(stored, device)).current.palette).toBe(palette);
  expect(document.body.style.backgroundColor).toBe(palette === darkPalette ? "rgb(34, 25, 53)" : "rgb(237, 232, 242)");
});

test("a choice takes effect only once it is stored", async () => {
  const appearance = await start("light", "light");
  jest.spyOn(keyValueStore, "setItem").mockRejectedValueOnce(new Error("full"));
  await act(() => expect(appearance.current.setPreference("dark")).rejects.toThrow("full"));
  expect(appearance.current.palette).toBe(lightPalette);

  await act(() => appearance.current.setPreference("dark"));
  expect(appearance.current.palette).toBe(darkPalette);
  expect(document.documentElement.style.colorScheme).toBe("dark");
  expect(await keyValueStore.getItem(THEME_STORAGE_KEY)).toBe("dark");
});

test("an unreadable choice never holds up the start", async () => {
  jest.spyOn(keyValueStore, "getItem").mockRejectedValueOnce(new Error("broken"));
  expect((await start("dark", "light")).current.preference).toBe("light");
});

test("colours outside the provider are a mistake that says so", () => {
  jest.spyOn(console, "error").mockImplementation();
  expect(() => renderHook(usePalette)).toThrow("useAppearance must be used inside ThemeProvider");
});
