/** Runs in a page or a worker; running it again only changes the distance. Timers keep their real pace. */
const SHIFT_DATE = `function shift(aheadMs) {
  const installed = "clockAheadMs" in globalThis;
  globalThis.clockAheadMs = aheadMs;
  if (installed) return;
  const realNow = Date.now;
  Date.now = () => realNow() + globalThis.clockAheadMs;
  globalThis.Date = new Proxy(Date, {
    construct: (Real, given, Made) => Reflect.construct(Real, given.length > 0 ? given : [Date.now()], Made),
  });
  if (!globalThis.document) return;
  // The night is heard on threads with clocks of their own, whose code is handed over as a blob.
  const shifted = (code) => ["(" + shift + ")(" + globalThis.clockAheadMs + ");", ...code];
  globalThis.Blob = new Proxy(Blob, {
    construct: (Real, [parts, options]) => new Real(options?.type === "text/javascript" ? shifted(parts) : parts, options),
  });
  globalThis.Worker = new Proxy(Worker, {
    construct(Real, [address, options]) {
      if (options?.type === "module") return new Real(address, options);
      const code = "importScripts(" + JSON.stringify(new URL(address, location.href)) + ")";
      return new Real(URL.createObjectURL(new Blob([code], { type: "text/javascript" })), options);
    },
  });
}`;

/** A script that puts a page's `Date` ahead of the real one. */
export function pageClockScript(aheadMs: number): string {
  return `(${SHIFT_DATE})(${aheadMs});`;
}
