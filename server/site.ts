import { readFile } from "node:fs/promises";
import type http from "node:http";
import path from "node:path";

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

/** Hands out the built app; every path without a file of its own is a screen of the one page. */
export async function serveSite(root: string, pathname: string, response: http.ServerResponse): Promise<void> {
  const wanted = path.join(root, path.normalize(decodeURIComponent(pathname)));
  const file = wanted.startsWith(root) && path.extname(wanted) ? wanted : path.join(root, "index.html");
  try {
    const content = await readFile(file);
    response.writeHead(200, {
      "Content-Type": TYPES[path.extname(file)] ?? "application/octet-stream",
      "Content-Length": content.length,
    });
    response.end(content);
  } catch {
    response.writeHead(404).end();
  }
}
