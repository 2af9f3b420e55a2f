import { Page } from "./http";

const STYLE = `
  :root { color-scheme: dark; }
  * { box-sizing: border-box; }
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; padding: 24px;
    background: #1b1429; color: #f0edf5; font: 16px/1.5 system-ui, sans-serif; }
  main { width: 100%; max-width: 380px; }
  h1 { margin: 0 0 4px; font-size: 24px; line-height: 1.25; }
  p { margin: 0; color: #c1bacb; }
  :focus-visible { outline: 3px solid #c9b6da; outline-offset: 2px; }
`;

export function escape(text: string): string {
  return text.replace(/[&<>"']/g, (char) => `&#${char.charCodeAt(0)};`);
}

/** A page of the server's own, for people at a desk. */
export function page(title: string, body: string, style = ""): Page {
  return new Page(`<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${escape(title)}</title>
    <style>${STYLE}${style}</style>
  </head>
  <body><main><h1>${escape(title)}</h1>${body}</main></body>
</html>`);
}
