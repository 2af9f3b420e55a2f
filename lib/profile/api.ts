import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

import { isSleepTypeId, type SleepTypeId } from "./sleepType";

export async function fetchQuizResult(token: string, signal?: AbortSignal): Promise<SleepTypeId | null> {
  const reply = await api("/quiz/result", { token, signal }).then(json.fields);
  const { typeId } = json.fieldsOf(reply.result);
  return isSleepTypeId(typeId) ? typeId : null;
}
