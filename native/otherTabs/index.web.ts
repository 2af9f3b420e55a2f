import type { OtherTabs } from "./types";

export const otherTabs: OtherTabs = {
  onStored(listener) {
    const hear = ({ key, storageArea }: StorageEvent) => {
      if (storageArea === localStorage) listener((name) => name === key);
    };
    // A browser can set a page aside as it stands and show it again on Back. Firefox then tells it nothing of what
    // was stored meanwhile, such as a sign-out on the page that came after it.
    const comeBack = ({ persisted }: PageTransitionEvent) => {
      if (persisted) listener(() => true);
    };
    window.addEventListener("storage", hear);
    window.addEventListener("pageshow", comeBack);
    return () => {
      window.removeEventListener("storage", hear);
      window.removeEventListener("pageshow", comeBack);
    };
  },
  restart: () => location.reload(),
};
