import http from "node:http";
import { clearTimeout, setTimeout } from "node:timers";

/** A reply that the server holds back on the fake clock doesn't come by waiting. */
const PATIENCE_MS = 2_000;

const underWay = new Set<Promise<unknown>>();

function send(address: string, { method, headers, body, signal }: RequestInit): Promise<Response> {
  return new Promise((resolve, reject) => {
    const options = { method, headers: Object.fromEntries(new Headers(headers)), agent: false };
    const request = http.request(address, options, (reply) => {
      const chunks: Buffer[] = [];
      reply.on("error", () => reject(new TypeError("Network request failed")));
      reply.on("data", (chunk: Buffer) => chunks.push(chunk));
      reply.on("end", () => resolve(new Response(Buffer.concat(chunks).toString(), { status: reply.statusCode })));
    });
    request.on("error", () => reject(new TypeError("Network request failed")));
    signal?.addEventListener("abort", () => request.destroy());
    request.end(body);
  });
}

/** Lets the app's `fetch` reach this server, and nothing else. */
export function connectTo(serverUrl: string): void {
  const base = String(process.env.EXPO_PUBLIC_API_URL);
  globalThis.fetch = async (input, init = {}) => {
    const address = String(input);
    if (!address.startsWith(base)) throw new TypeError("Network request failed");
    const reply = send(serverUrl.replace("localhost", "127.0.0.1") + address.slice(base.length), init);
    underWay.add(reply);
    return reply.finally(() => underWay.delete(reply));
  };
}

/** Waits, on the real clock, for the calls that are under way; false when there were none. */
export async function awaitReplies(): Promise<boolean> {
  const replies = [...underWay];
  if (!replies.length) return false;
  underWay.clear();
  await new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, PATIENCE_MS);
    void Promise.allSettled(replies).then(() => {
      clearTimeout(timer);
      resolve();
    });
  });
  return true;
}
