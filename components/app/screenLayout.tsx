import type { ReactElement } from "react";

/** Wraps each screen of a navigator; only a browser needs that (see `screenLayout.web.tsx`). */
export const screenLayout: ((screen: { children: ReactElement }) => ReactElement) | undefined = undefined;
