/** Those who want to hear of something; `subscribe` gives the function that ends it. */
export function createListeners<Told extends unknown[] = []>() {
  const listeners = new Set<(...told: Told) => void>();
  return {
    subscribe(listener: (...told: Told) => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    notify: (...told: Told): void => listeners.forEach((listener) => listener(...told)),
  };
}

/** A state that screens follow: the same object until it changes, a new one after every change. */
export function createObservable<State extends object>(initial: State) {
  let state = initial;
  const { subscribe, notify } = createListeners();
  return {
    getSnapshot: () => state,
    subscribe,
    publish(change: Partial<State>): void {
      state = { ...state, ...change };
      notify();
    },
  };
}
