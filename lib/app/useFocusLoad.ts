import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

/** Reads whenever the screen comes into view; a failed read keeps what was there. `load` must be stable. */
export function useFocusLoad<T>(load: () => Promise<T>, initial: T): T {
  const [value, setValue] = useState(initial);
  useFocusEffect(
    useCallback(() => {
      let focused = true;
      load().then(
        (loaded) => {
          if (focused) setValue(loaded);
        },
        () => undefined,
      );
      return () => {
        focused = false;
      };
    }, [load]),
  );
  return value;
}
