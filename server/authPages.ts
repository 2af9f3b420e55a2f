import { Page } from "./http";
import { escape, page } from "./page";

export type Choice = { address: string; name: string; note: string; folded?: boolean };

const PROVIDERS: Record<string, string> = { google: "Google", apple: "Apple" };

const STYLE = `
  ul { list-style: none; margin: 24px 0; padding: 0; display: grid; gap: 10px; }
  a { display: flex; align-items: center; gap: 14px; padding: 12px 16px; border-radius: 16px;
    background: #2d2144; border: 1.5px solid #3b2b58; color: inherit; text-decoration: none; }
  a:hover { border-color: #74558e; }
  a small { display: block; color: #c1bacb; font-size: 13px; }
  i { flex: none; width: 40px; height: 40px; border-radius: 50%; display: grid; place-items: center;
    background: #c9b6da; color: #30243f; font-style: normal; font-weight: 700; }
  summary { margin-bottom: 10px; padding: 8px 16px; color: #c9b6da; cursor: pointer; }
  details ul { margin: 0; }
  a.quiet { justify-content: center; background: none; border-color: transparent; color: #c9b6da; }
`;

/** Stands where the provider would ask for a password. */
export function choicePage(provider: string, purpose: string, choices: readonly Choice[], cancel: string): Page {
  const row = ({
    address,
    name,
    note,
  }: Choice) => `<li><a href="${escape(address)}"${address === choices[0]?.address ? " autofocus" : ""}>
      <i aria-hidden="true">${escape(name.slice(0, 1))}</i>
      <span>${escape(name)}<small>${escape(note)}</small></span></a></li>`;
  const rows = choices.filter(({ folded }) => !folded).map(row);
  const more = choices.filter(({ folded }) => folded).map(row);
  if (more.length > 0)
    rows.push(`<li><details><summary>Other sleepers</summary><ul>${more.join("")}</ul></details></li>`);
  return page(
    purpose,
    `<p>This page stands in for ${PROVIDERS[provider]}. Pick anyone: no password, and nothing leaves your computer.</p>
    <ul>${rows.join("")}<li><a class="quiet" href="${escape(cancel)}">Cancel</a></li></ul>`,
    STYLE,
  );
}

/** A phone follows the callback address itself; a browser can't, so its app gets the address as a message. */
export function endPage(callback: string, appOrigin: string | undefined): Page {
  if (!appOrigin) return new Page("", { Location: callback }, 302);
  const message = JSON.stringify({ zevivuCallback: callback }).replace(/</g, "\\u003c");
  return page(
    "Back to Zevivu",
    `<p>You can close this window.</p>
    <script>window.opener?.postMessage(${message}, ${JSON.stringify(appOrigin)});</script>`,
  );
}
