import AsyncStorage from "@react-native-async-storage/async-storage";
import { act, renderHook } from "@testing-library/react";
import * as Localization from "expo-localization";
import { AppState } from "react-native";

import { LANGUAGE_STORAGE_KEY, LanguageProvider, useI18n } from "./language";

const speak = (languageTag: string) =>
  jest.spyOn(Localization, "getLocales").mockReturnValue([{ languageTag } as Localization.Locale]);

test("the app speaks the device's language until the person chooses one", async () => {
  speak("ja-JP");
  const changed = jest.spyOn(AppState, "addEventListener");
  const { result } = renderHook(useI18n, { wrapper: LanguageProvider });
  const shown = () => [document.documentElement.lang, result.current.t("cancel")];
  await act(async () => undefined);
  expect(result.current.ready).toBe(true);
  expect(shown()).toEqual(["ja", "キャンセル"]);

  speak("ko-KR");
  const [, returnToApp] = changed.mock.calls.find(([event]) => event === "change") ?? [];
  await act(async () => returnToApp?.("active"));
  expect(shown()).toEqual(["ko", "취소"]);

  await act(() => result.current.setPreference("zh-TW"));
  expect(shown()).toEqual(["zh-TW", "取消"]);
  expect(await AsyncStorage.getItem(LANGUAGE_STORAGE_KEY)).toBe("zh-TW");

  jest.spyOn(AsyncStorage, "setItem").mockRejectedValueOnce(new Error("full"));
  await expect(act(() => result.current.setPreference("en"))).rejects.toThrow("full");
  expect(shown()).toEqual(["zh-TW", "取消"]);
});
