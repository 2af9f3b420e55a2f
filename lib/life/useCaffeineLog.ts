import { useRecord } from "@/lib/account/useRecord";

import { addCaffeine, type CaffeineDrink, type CaffeineSize, removeCaffeine } from "./caffeineLog";
import { caffeineStore } from "./lifeStores";

/** `log` is null until it has been read. */
export function useCaffeineLog() {
  const { status, value, update } = useRecord(caffeineStore);
  return {
    log: status === "loading" ? null : value,
    add: (drink: CaffeineDrink, size: CaffeineSize, at?: Date | null) =>
      update((log) => addCaffeine(log, drink, size, at ?? new Date(), new Date())),
    remove: (id: string) => update((log) => removeCaffeine(log, id)),
  };
}
