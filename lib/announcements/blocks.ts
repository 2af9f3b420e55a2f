import { type MarkdownToken, markdownTokens, secureAddress } from "./markdown";

export type AnnouncementInline =
  | { type: "text"; text: string }
  | { type: "break" }
  | { type: "strong" | "em"; children: AnnouncementInline[] }
  | { type: "link"; href: string; children: AnnouncementInline[] };

type ImageBlock = { type: "image"; src: string; alt: string };

export type AnnouncementBlock =
  | { type: "heading"; level: 2 | 3; children: AnnouncementInline[] }
  | { type: "paragraph"; children: AnnouncementInline[] }
  | ImageBlock
  | { type: "list"; ordered: boolean; items: AnnouncementBlock[][] }
  | { type: "quote"; children: AnnouncementBlock[] }
  | { type: "rule" };

/** Images are lifted out of the text afterwards. */
type Draft = AnnouncementInline | ImageBlock;

/** A token with all that stands between it and its closing. */
type Node = { token: MarkdownToken; inside: Node[] };

/** Emphasis may be nested without limit; deeper than this it adds nothing, and would only exhaust the stack. */
const MAX_DEPTH = 40;

function nest(tokens: readonly MarkdownToken[]): Node[] {
  const top: Node[] = [];
  const open = [top];
  for (const token of tokens) {
    if (token.nesting < 0) {
      open.pop();
      continue;
    }
    const node: Node = { token, inside: [] };
    const siblings = open.at(-1) ?? top;
    siblings.push(node);
    if (token.nesting > 0) open.push(open.length < MAX_DEPTH ? node.inside : siblings);
  }
  return top;
}

function plainText({ type, content, children }: MarkdownToken): string {
  if (children) return children.map(plainText).join("");
  return type.endsWith("break") ? " " : content;
}

const textOnly = (drafts: Draft[]) => drafts.filter((draft) => draft.type !== "image");

function draftInlines({ token, inside }: Node): Draft[] {
  const children = textOnly(inside.flatMap(draftInlines));
  switch (token.type) {
    case "text":
      return token.content ? [{ type: "text", text: token.content }] : [];
    case "softbreak":
      return [{ type: "text", text: " " }];
    case "hardbreak":
      return [{ type: "break" }];
    case "strong_open":
    case "em_open":
      return children.length > 0 ? [{ type: token.type === "em_open" ? "em" : "strong", children }] : [];
    case "link_open": {
      const href = secureAddress(token, "href");
      return href && children.length > 0 ? [{ type: "link", href, children }] : children;
    }
    case "image": {
      const src = secureAddress(token, "src");
      return src ? [{ type: "image", src, alt: plainText(token) }] : [];
    }
    default:
      return [];
  }
}

function textOf({ inside: [inline] }: Node): Draft[] {
  return nest(inline?.token.children ?? []).flatMap(draftInlines);
}

const isBlank = (inline: AnnouncementInline) =>
  inline.type === "break" || (inline.type === "text" && !inline.text.trim());

/** Paragraphs and images, in the order of the source. */
function placeInlines(drafts: Draft[]): AnnouncementBlock[] {
  const blocks: AnnouncementBlock[] = [];
  for (const draft of drafts) {
    const last = blocks.at(-1);
    if (draft.type === "image") blocks.push(draft);
    else if (last?.type === "paragraph") last.children.push(draft);
    else blocks.push({ type: "paragraph", children: [draft] });
  }
  return blocks.filter((block) => block.type !== "paragraph" || !block.children.every(isBlank));
}

function headingBlocks(node: Node): AnnouncementBlock[] {
  const level = Number(node.token.tag.slice(1));
  if (level !== 2 && level !== 3) return [];
  const drafts = textOf(node);
  const children = textOnly(drafts);
  const images = drafts.filter((draft) => draft.type === "image");
  return children.length > 0 ? [{ type: "heading", level, children }, ...images] : images;
}

function parseBlocks(node: Node): AnnouncementBlock[] {
  switch (node.token.type) {
    case "heading_open":
      return headingBlocks(node);
    case "paragraph_open":
      return placeInlines(textOf(node));
    case "bullet_list_open":
    case "ordered_list_open": {
      const items = node.inside.map((item) => item.inside.flatMap(parseBlocks));
      return items.length > 0 ? [{ type: "list", ordered: node.token.type === "ordered_list_open", items }] : [];
    }
    case "blockquote_open": {
      const children = node.inside.flatMap(parseBlocks);
      return children.length > 0 ? [{ type: "quote", children }] : [];
    }
    case "hr":
      return [{ type: "rule" }];
    default:
      return [];
  }
}

/** Whatever a body holds, only these shapes come out of it; never fails. */
export function announcementBlocks(body?: string | null): AnnouncementBlock[] {
  try {
    return nest(markdownTokens(body ?? "")).flatMap(parseBlocks);
  } catch {
    return [];
  }
}

export function blockLabel(block: AnnouncementBlock): string {
  if (block.type === "image") return `image:${block.src}`;
  return block.type === "heading" ? `h${block.level}` : block.type;
}

export function inlineLabel(inline: AnnouncementInline): string {
  if (inline.type === "text") return `text:${inline.text}`;
  return inline.type === "link" ? `link:${inline.href}` : inline.type;
}

/** Keys for siblings that have no ids: the label, numbered from its second use on. */
export function keyed<T>(siblings: readonly T[], labelOf: (sibling: T) => string): [key: string, sibling: T][] {
  const taken = new Set<string>();
  const uses = new Map<string, number>();
  return siblings.map((sibling) => {
    const label = labelOf(sibling);
    let key = label;
    while (taken.has(key)) {
      const count = (uses.get(label) ?? 0) + 1;
      uses.set(label, count);
      key = `${label}#${count}`;
    }
    taken.add(key);
    return [key, sibling];
  });
}
