import { api } from "@/lib/http/api";

import { parsePublicAnnouncement } from "./announcement";
import { loadAnnouncements } from "./api";
import { announcementBlocks, keyed } from "./blocks";
import { battleTarget } from "./content";
import { renderMarkdown } from "./markdown";
import { parseContent } from "./parseContent";
import { emptyContent, emptyTranslation } from "./publishing";
import { markAnnouncementRead, readAnnouncements } from "./readRevisions";

jest.mock("@/lib/http/api");

const ID = "3f0c1f0e-8a53-4c0b-9d55-0a1b2c3d4e5f";
const PICTURE = "https://example.com/a.png";
const ITEM = {
  ...emptyTranslation(),
  ...{ id: ID, revision: 1, category: "update", action: {}, startAt: null, format: "markdown", formatVersion: 1 },
};

const text = (words: string) => ({ type: "text", text: words });
const paragraph = (...children: object[]) => ({ type: "paragraph", children });
const image = { type: "image", src: PICTURE, alt: "a moon" };

test.each<[string, object[]]>([
  ["# Too large\n\n    code", []],
  ["a\nb\\\nc", [paragraph(text("a"), text(" "), text("b"), { type: "break" }, text("c"))]],
  ["<script>x</script>", [paragraph(text("<script>x</script>"))]],
  ["[a](javascript:alert(1))", [paragraph(text("[a](javascript:alert(1))"))]],
  ["[a](zevivu://account) [b](https://me@example.com)", [paragraph(text("a"), text(" "), text("b"))]],
  ["![a moon](HTTPS:/example.com/a.png)", [image]],
  [`a ![a *moon*](${PICTURE}) b`, [paragraph(text("a ")), image, paragraph(text(" b"))]],
  [`![](http://example.com/a.png) ![a moon](${PICTURE})`, [image]],
  [`## A![a moon](${PICTURE})`, [{ type: "heading", level: 2, children: [text("A")] }, image]],
  [
    `[**a**![](${PICTURE})](https://example.com/)`,
    [paragraph({ type: "link", href: "https://example.com/", children: [{ type: "strong", children: [text("a")] }] })],
  ],
  [
    "3. a\n   - b\n4.",
    [
      {
        type: "list",
        ordered: true,
        items: [[paragraph(text("a")), { type: "list", ordered: false, items: [[paragraph(text("b"))]] }], []],
      },
    ],
  ],
])("shows %j as its blocks", (body, blocks) => {
  expect(announcementBlocks(body)).toEqual(blocks);
});

test("emphasis without end is cut down to what a screen can draw, and no two siblings share a key", () => {
  const drawn = JSON.stringify(announcementBlocks(`${"*".repeat(14_000)}a${"*".repeat(14_000)}`));
  expect(drawn).toContain('"text":"a"');
  expect(drawn.length).toBeLessThan(2000);
  expect(new Set(keyed(["a", "a#1", "a"], String).map(([key]) => key)).size).toBe(3);
});

test.each([
  ["# a", "small headings"],
  ["<b>a</b>", "HTML, code and embeds"],
  ["[a](http://example.com)", "Links must use HTTPS"],
  ["![a](http://example.com/a.png)", "Images must use HTTPS"],
  [`[a](https://example.com/${"a".repeat(2000)})`, "Links must use HTTPS"],
  [`${">".repeat(25)} a`, "too complex"],
])("refuses to publish %j", (body, message) => {
  expect(() => renderMarkdown(body)).toThrow(message);
});

test("a body has at most 6000 tokens", () => {
  expect(() => renderMarkdown("---\n".repeat(6000))).not.toThrow();
  expect(() => renderMarkdown("---\n".repeat(6001))).toThrow("too complex");
});

test.each<[object, string]>([
  [{}, "Fill in the fallback language"],
  [{ name: "a\u0007" }, "Internal name contains unsupported control characters."],
  [{ minVersion: "1.10.0", maxVersion: "1.9.9" }, "Version limits"],
  [{ startAt: "2026-03-04T09:00" }, "with a time zone"],
  [{ translations: { de: emptyTranslation() } }, "Unsupported translation language."],
  [{ defaultLocale: "ja", translations: { ja: { ...emptyTranslation(), title: "a" } } }, "button text for 日本語"],
])("refuses to publish a draft with %j", (change, message) => {
  expect(() => parseContent({ ...emptyContent(), ...change }, true)).toThrow(message);
});

test.each([
  ["app", battleTarget(ID.toUpperCase()), "app"],
  ["app", "/account-data", "none"],
  ["app", `${battleTarget(ID)}/../../account-data`, "none"],
  ["web", "https://example.com", "web"],
  ["web", "javascript:alert(1)", "none"],
  ["web", "https://zevivu.example@example.com", "none"],
])("a button of kind %s to %s is one of kind %s", (kind, target, allowed) => {
  expect(parsePublicAnnouncement({ ...ITEM, action: { kind, target } }).action.kind).toBe(allowed);
});

test("the feed drops bad items, counts them all the same, and ends after five pages", async () => {
  const announcements = [ITEM, { ...ITEM, formatVersion: 2 }, { ...ITEM, startAt: undefined }];
  jest.mocked(api).mockResolvedValue({ announcements, hasMore: true });
  expect(await loadAnnouncements("ko")).toHaveLength(5);
  expect(jest.mocked(api).mock.lastCall?.[0]).toContain("/announcements?platform=web&locale=ko&limit=100&offset=12");
});

test("what was read stays read, each announcement at its highest revision", async () => {
  const other = ID.replace("3f", "4f");
  await markAnnouncementRead(ID, 5);
  await markAnnouncementRead(other, 1);
  await markAnnouncementRead(ID, 3);
  expect(await readAnnouncements.load()).toEqual({ [ID]: 5, [other]: 1 });
});
