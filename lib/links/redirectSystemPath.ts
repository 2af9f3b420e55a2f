import { APP_LINK_ORIGIN, findAppLink, parseAppLink } from "./appLink";

/**
 * The router asks before it opens a path that came from the system. Our own links start at home: they
 * are kept and followed once the app is ready for them.
 */
export function redirectSystemPath({ path }: { path: string }): string {
  const link = path.startsWith("/") ? parseAppLink(APP_LINK_ORIGIN + path) : (parseAppLink(path) ?? findAppLink(path));
  return link ? "/" : path;
}
