import { readFile } from "node:fs/promises";
import type http from "node:http";
import path from "node:path";

import { pageClockScript } from "./pageClock";

const TYPES: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ico": "image/x-icon",
  ".wav": "audio/wav",
  ".ttf": "font/ttf",
  ".woff2": "font/woff2",
};

/** The page keeps the server's time. */
function withClock(file: string, content: Buffer, clockAheadMs: number): Buffer {
  if (clockAheadMs === 0 || path.extname(file) !== ".html") return content;
  return Buffer.from(content.toString().replace("<head>", `<head><script>${pageClockScript(clockAheadMs)}</script>`));
}

/** The bundler names these by their content, so that they never change. */
const NAMED_BY_CONTENT = /[.-][\da-f]{32}\.\w+$/;

/** Hands out the built app; every path without a file of its own is a screen of the one page. */
export async function serveSite(
  root: string,
  pathname: string,
  response: http.ServerResponse,
  clockAheadMs: number,
): Promise<void> {
  // The product's web site would answer this one, not the app.
  if (pathname === "/privacy") return void response.writeHead(302, { Location: "/api/privacy" }).end();
  const wanted = path.join(root, path.normalize(decodeURIComponent(pathname)));
  const file = wanted.startsWith(root) && path.extname(wanted) ? wanted : path.join(root, "index.html");
  try {
    const content = withClock(file, await readFile(file), clockAheadMs);
    response.writeHead(200, {
      "Content-Type": TYPES[path.extname(file)] ?? "application/octet-stream",
      "Content-Length": content.length,
      ...(NAMED_BY_CONTENT.test(file) && { "Cache-Control": "public, max-age=31536000, immutable" }),
    });
    response.end(content);
  } catch {
    response.writeHead(404).end();
  }
}
