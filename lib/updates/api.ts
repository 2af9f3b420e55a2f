import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

/** The lowest version that the server still works with. */
export async function fetchMinimumVersion(): Promise<unknown> {
  return json.fields(await api("/app/version")).minimum;
}
