import { download } from "@/native/browser/download";

import type { Pictures } from "./types";

const loadPainter = () => import("modern-screenshot");

async function fileAt(url: string): Promise<File> {
  return new File([await (await fetch(url)).blob()], "Zevivu.png", { type: "image/png" });
}

/** False where there is no sheet for this content, or the capture took so long that the tap no longer counts. */
async function openSheet(content: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(content)) return false;
  try {
    await navigator.share(content);
    return true;
  } catch (failure) {
    const reason = failure instanceof DOMException && failure.name;
    if (reason === "AbortError") return true;
    if (reason === "NotAllowedError") return false;
    throw failure;
  }
}

export const pictures: Pictures = {
  savedIn: "downloads",
  async capture(view) {
    const content: HTMLElement = view.getInnerViewNode();
    // A picture out of sight would never load, and the capture waits for each.
    content.querySelectorAll("img").forEach((image) => (image.loading = "eager"));
    const { domToPng } = await loadPainter();
    // At a desk screen's own ratio the picture would be blurred on the phone that it is sent to.
    return domToPng(content, { scale: Math.max(2, devicePixelRatio) });
  },
  async share({ message, url }) {
    const file = url ? await fileAt(url) : undefined;
    if (await openSheet({ text: message, ...(file && { files: [file] }) })) return { sheet: true };
    if (file) download(file);
    return { sheet: false, copyText: async () => navigator.clipboard.writeText(message ?? "") };
  },
  async saveToPhotos(url) {
    download(await fileAt(url));
    return true;
  },
  // The address is the picture itself: nothing is left behind.
  release() {},
  releaseAll() {},
  prefetch: loadPainter,
};
