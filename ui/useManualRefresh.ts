import { useState } from "react";

/** For a pull-to-refresh control: it spins until `refresh` settles, either way. */
export function useManualRefresh(refresh: () => unknown) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    const settle = () => setRefreshing(false);
    setRefreshing(true);
    Promise.resolve(refresh()).then(settle, settle);
  };
  return { refreshing, onRefresh };
}
