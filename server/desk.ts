import { randomUUID } from "node:crypto";

import type { Features } from "@/lib/features/features";
import { DAY, HOUR, WEEK } from "@/lib/time/durations";

import { announceBattle, cancelBattle, contestsOf, isUndecided } from "./battles/contests";
import { MOONLIGHT_CUP } from "./battles/moonlightCup";
import { moveClock } from "./clock";
import { confirmationMails } from "./email";
import { type Call, DESK_PATH, type Fault, Page, Refusal, type Route, type StandInServer } from "./http";
import { escape, page } from "./page";
import type { World } from "./world";

const SPOILS: Record<string, Omit<Fault, "path">> = {
  "fails (500)": { status: 500 },
  "is refused (400)": { status: 400 },
  "ends the sign-in (401)": { status: 401 },
  "takes five seconds": { delayMs: 5_000 },
  "loses its connection": { drop: true },
  "loses only the reply": { drop: "reply" },
  "leaves out what is empty": { bare: true },
};

const FEATURES: Record<keyof Features, string> = {
  battles: "Battles",
  dorms: "Dorms",
  shop: "Shop",
  sleep_v2: "Second analysis",
  sleep_v2_background: "… in the background",
};

const CLOCK_STEPS = { "+ 1 hour": HOUR, "+ 1 day": DAY, "+ 1 week": WEEK };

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
  td { padding: 2px 12px 2px 0; }
  td:nth-child(2) { overflow-wrap: anywhere; }
  a { color: #c9b6da; }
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

function mailList(world: World): string {
  const mails = confirmationMails(world).map(({ to, link }) => `<p>${escape(to)}: <a href=".${link}">Confirm</a></p>`);
  return mails.length > 0 ? `<h2>E-mails it would send</h2>${mails.join("")}` : "";
}

function battleForms(world: World): string {
  const cancellable = contestsOf(world)
    .filter(isUndecided)
    .map(({ id, content, startsAt }) => {
      const name = `${content.en?.title ?? id} of ${new Date(startsAt).toLocaleDateString("en-GB", { dateStyle: "medium" })}`;
      return `<button name="id" value="${escape(id)}">Cancel ${escape(name)}</button>`;
    });
  return `<form method="post" action=".${DESK_PATH}/announce"><button>Announce one for tomorrow</button></form>
    <form method="post" action=".${DESK_PATH}/cancel">${cancellable.join("")}</form>`;
}

function deskPage(server: StandInServer): Page {
  const { features, minimumVersion } = server.world;
  const switches = Object.entries(FEATURES).map(
    ([key, name]) =>
      `<label><input type="checkbox" name="${key}"${features[key] === false ? "" : " checked"}> ${name}</label>`,
  );
  const spoils = Object.keys(SPOILS).map((name) => `<option>${name}</option>`);
  const effect = ({ status, drop, bare }: Fault) => status ?? (drop ? "lost" : bare ? "bare" : "slow");
  const faults = server.faults().map((fault) => `${fault.path}: ${effect(fault)}`);
  const steps = Object.entries(CLOCK_STEPS).map(([name, ms]) => `<button name="by" value="${ms}">${name}</button>`);
  const heal = `<form method="post" action=".${DESK_PATH}/heal"><p>${escape(faults.join(", "))}</p><button>Heal</button></form>`;
  return page(
    "Stand-in server",
    `<p>Keeps everything in memory and forgets it when it stops.</p>
    <h2>Make it fail</h2>
    <form method="post" action=".${DESK_PATH}/fault">
      <label>Every call to <input name="path" value="/nights" size="12" required></label>
      <select name="spoil" aria-label="What happens">${spoils.join("")}</select>
      <button>Do it</button>
    </form>
    ${faults.length > 0 ? heal : ""}
    <h2>Clock</h2>
    <p>Moves the server alone: what it settles, pays and counts as today.</p>
    <form method="post" action=".${DESK_PATH}/clock">
      <p>${server.world.now().toLocaleString("en-GB", { dateStyle: "medium", timeStyle: "short" })}</p>
      ${steps.join("")}
      <button name="by" value="${-server.world.clockAheadMs}">Real time</button>
    </form>
    <h2>Battles</h2>
    ${battleForms(server.world)}
    <h2>Features</h2>
    <form method="post" action=".${DESK_PATH}/settings">
      ${switches.join("")}
      <label>Oldest version it takes <input name="minimum" value="${escape(minimumVersion)}" size="8"></label>
      <button>Save</button>
    </form>
    ${mailList(server.world)}
    <h2>Calls</h2>
    ${callsTable(server)}
    ${FOLLOW}`,
    STYLE,
  );
}

const back = ({ origin }: Call) => new Page("", { Location: origin + DESK_PATH }, 303);

/** What a form of the page does; a form on another site is turned away. */
function action(name: string, change: (fields: Call["body"], world: World) => void): Route {
  return {
    method: "POST",
    path: `${DESK_PATH}/${name}`,
    open: true,
    answer(call, world) {
      if (call.headers.origin !== new URL(call.origin).origin) throw new Refusal(403, "foreign_origin");
      change(call.body, world);
      return back(call);
    },
  };
}

/** A page on which a person at a desk sees the app's calls, lets them fail, moves the clock and runs the rest. */
export function deskRoutes(server: () => StandInServer): Route[] {
  return [
    { method: "GET", path: "/", open: true, answer: back },
    { method: "GET", path: DESK_PATH, open: true, answer: () => deskPage(server()) },
    action("fault", ({ path, spoil }) => server().fail({ path: String(path), ...SPOILS[String(spoil)] })),
    action("heal", () => server().heal()),
    action("clock", ({ by }, world) => moveClock(world, Number(by) || 0)),
    action("announce", (_fields, world) => {
      const startsAt = world.now().getTime() + DAY;
      announceBattle(world, { id: randomUUID(), ...MOONLIGHT_CUP, startsAt, endsAt: startsAt + WEEK });
    }),
    action("cancel", ({ id }, world) => {
      const contest = contestsOf(world).find((each) => each.id === id);
      if (contest) cancelBattle(world, contest);
    }),
    action("settings", (fields, world) => {
      world.features = Object.fromEntries(Object.keys(FEATURES).map((key) => [key, key in fields]));
      if (typeof fields.minimum === "string") world.minimumVersion = fields.minimum;
    }),
  ];
}
