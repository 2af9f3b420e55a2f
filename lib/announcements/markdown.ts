import MarkdownIt from "markdown-it";

import { ContentError, isWebTarget } from "./content";

/** HTML stays literal text. */
const displayParser = new MarkdownIt("commonmark", { html: false });

export type MarkdownToken = ReturnType<typeof displayParser.parse>[number];

const MAX_TOKENS = 6000;
const MAX_LEVEL = 20;
const CONTAINERS = "heading paragraph bullet_list ordered_list list_item blockquote strong em link".split(" ");
const ALLOWED = new Set([
  ...CONTAINERS.flatMap((kind) => [`${kind}_open`, `${kind}_close`]),
  ...["inline", "text", "image", "softbreak", "hardbreak", "hr"],
]);

export function markdownTokens(body: string): MarkdownToken[] {
  return displayParser.parse(body, {});
}

/**
 * The token's `href` or `src`; null unless it is a secure web address. It is written out in full, for a browser
 * would read "https:/invite" as a path of the app itself.
 */
export function secureAddress(token: MarkdownToken, attribute: "href" | "src"): string | null {
  const address = String(token.attrGet(attribute) ?? "");
  return isWebTarget(address) ? new URL(address).href : null;
}

function withChildren(token: MarkdownToken): MarkdownToken[] {
  return [token, ...(token.children ?? []).flatMap(withChildren)];
}

function faultOf(token: MarkdownToken, index: number): string | null {
  const { type, tag, level } = token;
  if (index >= MAX_TOKENS || level > MAX_LEVEL) return "The body is too complex. Use shorter paragraphs and lists.";
  if (!ALLOWED.has(type)) {
    return "Use paragraphs, headings, bold, italic, lists, quotes, links and images only. HTML, code and embeds are not supported.";
  }
  if (type === "heading_open" && tag !== "h2" && tag !== "h3") {
    return "Use small headings (H2 or H3). The announcement title is separate.";
  }
  if (type === "link_open" && !secureAddress(token, "href")) {
    return "Links must use HTTPS. Configure app navigation with the announcement button.";
  }
  return type === "image" && !secureAddress(token, "src") ? "Images must use HTTPS URLs." : null;
}

export function validateMarkdown(body: string): void {
  // The preset's own cap would silently drop what is nested too deeply.
  const parser = new MarkdownIt("commonmark", { html: true, maxNesting: 100 });
  for (const [index, token] of parser.parse(body, {}).flatMap(withChildren).entries()) {
    const fault = faultOf(token, index);
    if (fault) throw new ContentError(fault);
  }
}

export function renderMarkdown(body: string): string {
  validateMarkdown(body);
  return displayParser.render(body);
}
