import { useScreenResource } from "@/lib/app/screenResource";

import { fetchQuizResult } from "./api";

/** Nothing for a guest. Wrapped, so that an account without a result can't be taken for no answer. */
export function useQuizResult() {
  return useScreenResource({
    key: "quizResult",
    fetch: async (token, signal) => ({ typeId: await fetchQuizResult(token, signal) }),
    keepSession: true,
  });
}
