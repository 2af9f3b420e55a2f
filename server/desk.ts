import type { Features } from "@/lib/features/features";

import { DESK_PATH, type Fault, Page, type Route, type StandInServer } from "./http";
import { escape, page } from "./page";

const SPOILS: Record<string, Omit<Fault, "path">> = {
  "fails (500)": { status: 500 },
  "is refused (400)": { status: 400 },
  "ends the sign-in (401)": { status: 401 },
  "takes five seconds": { delayMs: 5_000 },
  "loses its connection": { drop: true },
};

const FEATURES: Record<keyof Features, string> = {
  battles: "Battles",
  dorms: "Dorms",
  shop: "Shop",
  sleep_v2: "Second analysis",
  sleep_v2_background: "… in the background",
};

const SHOWN_CALLS = 40;

const STYLE = `
  main { max-width: 640px; align-self: start; }
  h2 { margin: 32px 0 8px; font-size: 17px; }
  form { display: flex; flex-wrap: wrap; align-items: center; gap: 8px 16px; }
  input, select, button { font: inherit; padding: 6px 10px; border-radius: 10px; border: 1.5px solid #3b2b58;
    background: #2d2144; color: inherit; }
  form + form { margin-top: 8px; }
  input[size] { width: 10em; }
  button { background: #c9b6da; color: #30243f; font-weight: 700; }
  table { width: 100%; border-collapse: collapse; font: 14px/1.6 ui-monospace, monospace; }
  td { padding: 2px 12px 2px 0; overflow-wrap: anywhere; }
  .bad { color: #ff9d9d; }
`;

// The list of calls follows the app without a reload.
const FOLLOW = `<script>
  setInterval(async () => {
    const text = await fetch(location.href).then((reply) => reply.text(), () => null);
    if (!text) return;
    const fresh = new DOMParser().parseFromString(text, "text/html").getElementById("calls");
    document.getElementById("calls").replaceWith(fresh);
  }, 1000);
</script>`;

function callsTable({ log }: StandInServer): string {
  const rows = log.slice(-SHOWN_CALLS).reverse();
  const cells = rows.map(({ method, path, status }) => {
    const look = status >= 400 ? "bad" : "good";
    return `<tr><td>${method}</td><td>${escape(path)}</td><td class="${look}">${status || "…"}</td></tr>`;
  });
  return `<table id="calls">${cells.join("")}</table>`;
}

function deskPage(server: StandInServer): Page {
  const { features, minimumVersion } = server.world;
  const switches = Object.entries(FEATURES).map(
    ([key, name]) =>
      `<label><input type="checkbox" name="${key}"${features[key] === false ? "" : " checked"}> ${name}</label>`,
  );
  const spoils = Object.keys(SPOILS).map((name) => `<option>${name}</option>`);
  const faults = server.faults().map(({ path, status, drop }) => `${path}: ${status ?? (drop ? "lost" : "slow")}`);
  const heal = `<form action="${DESK_PATH}/heal"><p>${escape(faults.join(", "))}</p><button>Heal</button></form>`;
  return page(
    "Stand-in server",
    `<p>Keeps everything in memory and forgets it when it stops.</p>
    <h2>Make it fail</h2>
    <form action="${DESK_PATH}/fault">
      <label>Every call to <input name="path" value="/nights" size="12" required></label>
      <select name="spoil" aria-label="What happens">${spoils.join("")}</select>
      <button>Do it</button>
    </form>
    ${faults.length > 0 ? heal : ""}
    <h2>Features</h2>
    <form action="${DESK_PATH}/settings">
      ${switches.join("")}
      <label>Oldest version it takes <input name="minimum" value="${escape(minimumVersion)}" size="8"></label>
      <button>Save</button>
    </form>
    <h2>Calls</h2>
    ${callsTable(server)}
    ${FOLLOW}`,
    STYLE,
  );
}

/** A page on which a person at a desk sees the app's calls, lets them fail and switches features. */
export function deskRoutes(server: () => StandInServer): Route[] {
  const back = (origin: string) => new Page("", { Location: origin + DESK_PATH }, 302);
  return [
    { method: "GET", path: "/", open: true, answer: ({ origin }) => back(origin) },
    { method: "GET", path: DESK_PATH, open: true, answer: () => deskPage(server()) },
    {
      method: "GET",
      path: `${DESK_PATH}/fault`,
      open: true,
      answer({ query, origin }) {
        server().fail({ path: query.get("path") ?? "/", ...SPOILS[query.get("spoil") ?? ""] });
        return back(origin);
      },
    },
    {
      method: "GET",
      path: `${DESK_PATH}/heal`,
      open: true,
      answer({ origin }) {
        server().heal();
        return back(origin);
      },
    },
    {
      method: "GET",
      path: `${DESK_PATH}/settings`,
      open: true,
      answer({ query, origin }, world) {
        world.features = Object.fromEntries(Object.keys(FEATURES).map((key) => [key, query.has(key)]));
        world.minimumVersion = query.get("minimum") ?? world.minimumVersion;
        return back(origin);
      },
    },
  ];
}
