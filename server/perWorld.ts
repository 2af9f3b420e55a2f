import type { World } from "./world";

/** What one area of the server remembers, made afresh for each world. */
export function perWorld<T>(create: () => T): (world: World) => T {
  const memories = new WeakMap<World, T>();
  return (world) => {
    const known = memories.get(world);
    if (known) return known;
    const fresh = create();
    memories.set(world, fresh);
    return fresh;
  };
}
