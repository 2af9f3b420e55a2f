export function httpsUrl(value: unknown): URL | null {
  try {
    const url = new URL(typeof value === "string" ? value : "");
    return url.protocol === "https:" && url.hostname !== "" && !url.username && !url.password ? url : null;
  } catch {
    return null;
  }
}

export function isHttpsUrl(value: unknown): value is string {
  return httpsUrl(value) !== null;
}
