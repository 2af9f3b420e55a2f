import { useLocalSearchParams } from "expo-router";

/** The route's `id`: the first when a link gives several, empty when it gives none. */
export function useRouteId(): string {
  const { id } = useLocalSearchParams();
  return (Array.isArray(id) ? id[0] : id) ?? "";
}
