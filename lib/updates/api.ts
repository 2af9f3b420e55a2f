import { api } from "@/lib/http/api";

/** The lowest version that the server still works with. */
export async function fetchMinimumVersion(): Promise<unknown> {
  return (await api<{ minimum?: unknown }>("/app/version")).minimum;
}
