import { answerCall, Refusal } from "@/server/http";
import { routes, type Seed, seededWorld } from "@/server/standIn";
import { type Account, addToken } from "@/server/world";

const ORIGIN = "http://stand-in";

/** The whole stand-in without a socket. */
export function testServer(seed?: Seed, now?: string) {
  const world = seededWorld(seed, now);

  /** `ask(mina, "POST /sup/quests", body)` gives the reply as the app would get it, or `{ status, code }` of a refusal. */
  async function ask<Reply = Record<string, unknown>>(who: Account | null, request: string, body = {}): Promise<Reply> {
    const [method = "", address = ""] = request.split(" ");
    const { pathname, searchParams: query } = new URL(address, ORIGIN);
    const token = who ? addToken(world, who) : "";
    const call = { query, headers: {}, body: JSON.parse(JSON.stringify(body)), token, origin: ORIGIN };
    const reply = await answerCall(routes, world, method, pathname, call).catch((failure: unknown) => {
      if (failure instanceof Refusal) return { status: failure.status, code: failure.code };
      throw failure;
    });
    return JSON.parse(JSON.stringify(reply));
  }

  return { world, ask };
}
