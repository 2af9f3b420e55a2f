import { useScreenResource } from "@/lib/app/screenResource";

import { fetchProgress } from "./api";

/** The streak, the badges and the erased nights, loaded on each focus; null for a guest. */
export function useProgress() {
  const { data, error, setData, refresh } = useScreenResource({
    key: "progress",
    fetch: fetchProgress,
    keepSession: true,
  });
  return { progress: data, failed: error !== null, replace: setData, reload: refresh };
}
