import { useFocusEffect } from "expo-router";
import { useCallback, useRef } from "react";

import type { showDialog } from "@/ui/dialogQueue";

import { useTell } from "./useTell";

/**
 * A dialog that asks for its screen, and goes with it: a browser's Back changes the screen below an open dialog.
 * The next question takes its place, so two quick presses ask only once.
 */
export function useQuestion(): typeof showDialog {
  const tell = useTell();
  const withdraw = useRef<(() => void) | null>(null);
  useFocusEffect(useCallback(() => () => withdraw.current?.(), []));
  return useCallback(
    (...question) => {
      withdraw.current?.();
      return (withdraw.current = tell(...question));
    },
    [tell],
  );
}
