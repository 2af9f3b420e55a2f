// First, so that what reads the motion setting as it loads finds the one in the address.
import { settings } from "./settings";

import { registerRootComponent } from "expo";
import { useEffect, useState } from "react";

import { LANGUAGE_STORAGE_KEY, LanguageProvider } from "@/i18n/language";
import { keyValueStore } from "@/native/keyValueStore";
import { THEME_STORAGE_KEY, ThemeProvider } from "@/ui/theme";

import { Page } from "./page";

/** Every control in each of its states. `npm run gallery` opens it; the app that people get holds none of it. */
function Gallery() {
  const [ready, setReady] = useState(false);

  useEffect(() => {
    const start = async () => {
      await keyValueStore.setItem(THEME_STORAGE_KEY, settings.appearance);
      await keyValueStore.setItem(LANGUAGE_STORAGE_KEY, settings.language);
      setReady(true);
    };
    void start();
  }, []);

  if (!ready) return null;
  return (
    <LanguageProvider>
      <ThemeProvider>
        <Page />
      </ThemeProvider>
    </LanguageProvider>
  );
}

registerRootComponent(Gallery);
