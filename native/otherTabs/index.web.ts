import type { OtherTabs } from "./types";

export const otherTabs: OtherTabs = {
  onStored(listener) {
    const hear = ({ key, storageArea }: StorageEvent) => {
      if (key !== null && storageArea === localStorage) listener(key);
    };
    window.addEventListener("storage", hear);
    return () => window.removeEventListener("storage", hear);
  },
  restart: () => location.reload(),
};
