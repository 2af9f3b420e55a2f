import { APP_LINK_ORIGIN } from "@/lib/http/appLinkOrigin";

import { findAppLink, parseAppLink } from "./appLink";

/** `trial` changes the bedtime plan without a question, which no outside link may do; a recipe needs no other query. */
function withoutTrial(path: string): string {
  return /(^|\/)recipe\//.test(path) ? path.replace(/\?.*/s, "") : path;
}

/**
 * The router asks before it opens a path that came from the system. Our own links start at home: they
 * are kept and followed once the app is ready for them.
 */
export function redirectSystemPath({ path }: { path: string }): string {
  const link = path.startsWith("/") ? parseAppLink(APP_LINK_ORIGIN + path) : (parseAppLink(path) ?? findAppLink(path));
  return link ? "/" : withoutTrial(path);
}
