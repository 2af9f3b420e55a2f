import { useLayoutEffect, useState } from "react";

import { registerAccountTeardown } from "@/lib/app/accountData";
import type { Href } from "@/lib/app/navigation";
import { returnAfterSignIn } from "@/lib/app/wayBack";

import { useIdentity } from "./auth";
import { identityOf } from "./identityOf";
import type { SessionController } from "./sessionController";

/** What stands unsaved on the screens now, by its name; what changed last comes last. */
const unsaved = new Map<string, { screen: Href; value: unknown }>();
/** What stood there when its sign-in ended, by person and name. */
const kept = new Map<string, unknown>();

registerAccountTeardown(() => kept.clear());

/** For somebody who leaves on purpose. */
export const dropUnsaved = () => unsaved.clear();

const keptName = (person: string, name: string) => `${person} ${name}`;

/**
 * A state of a form that outlives the sign-in under which it was written: every screen is built anew then, and the
 * same person finds it again on `screen`. A guest's goes along to the account that the guest signs in to.
 * `settle` says that the value as it stands is saved.
 */
export function useKeptState<T>(screen: Href & string, part: string, first: T | (() => T)) {
  const name = `${screen} ${part}`;
  const identity = useIdentity() ?? "guest";
  // Held, because an old screen may still draw once for the next person.
  const [place] = useState(() => keptName(identity, name));
  const [fresh] = useState(first);
  const [value, setValue] = useState(() => (kept.has(place) ? (kept.get(place) as T) : fresh));
  const [settled, setSettled] = useState({ value: fresh });

  useLayoutEffect(() => {
    kept.delete(place);
  }, [place]);
  useLayoutEffect(() => {
    if (settled.value === value) return undefined;
    unsaved.set(name, { screen, value });
    return () => {
      unsaved.delete(name);
    };
  }, [name, screen, value, settled]);

  return [value, setValue, () => setSettled({ value })] as const;
}

/** Watches who is signed in; a change is heard while the old screens still stand. */
export function keepUnsaved(session: Pick<SessionController, "getSnapshot" | "subscribe">): () => void {
  const current = () => identityOf(session.getSnapshot().session);
  let person = current();
  return session.subscribe(() => {
    const before = person;
    person = current();
    if (person === before) return;
    const owner = before === "guest" ? person : before;
    for (const [name, { value }] of unsaved) kept.set(keptName(owner, name), value);
    const latest = [...unsaved.values()].at(-1);
    if (latest) returnAfterSignIn(latest.screen, owner);
  });
}
