/** A state that screens follow: the same object until it changes, a new one after every change. */
export function createObservable<State extends object>(initial: State) {
  let state = initial;
  const listeners = new Set<() => void>();
  return {
    getSnapshot: () => state,
    subscribe(listener: () => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    publish(change: Partial<State>): void {
      state = { ...state, ...change };
      listeners.forEach((listener) => listener());
    },
  };
}
