import { Directory, File, Paths } from "expo-file-system";
import { Platform } from "react-native";

import type { Pictures } from "./types";

/** Android shares from the app's own cache only, and a capture may land elsewhere. */
const folder = () => new Directory(Paths.cache, "pictures");

export const pictures: Pictures = {
  savedIn: "photos",
  async capture(view) {
    const { captureRef } = await import("react-native-view-shot");
    const path = await captureRef(view, {
      format: "png",
      quality: 1,
      result: "tmpfile",
      snapshotContentContainer: true,
      // Without it iOS leaves a tall view blank.
      useRenderInContext: true,
    });
    const picture = new File(folder(), `zevivu-${Date.now()}.png`);
    folder().create({ intermediates: true, idempotent: true });
    await new File(path.startsWith("file://") ? path : `file://${path}`).move(picture);
    return picture.uri;
  },
  async share({ message, url }) {
    const { default: Share } = await import("react-native-share");
    await Share.open({ ...(message && { message }), ...(url && { url, type: "image/png" }), failOnCancel: false });
    return { sheet: true };
  },
  async saveToPhotos(url) {
    // This entry saves with leave to add alone; the newer one reads the picture back.
    const library = await import("expo-media-library/legacy");
    const { granted } = await library.requestPermissionsAsync(true, ["photo"]);
    if (granted) await library.saveToLibraryAsync(url);
    return granted;
  },
  release(url) {
    // Android's sheet returns before the receiving app has read the file, so there it waits for `releaseAll`.
    if (Platform.OS === "android") return;
    const picture = new File(url);
    if (picture.exists) picture.delete();
  },
  releaseAll() {
    if (folder().exists) folder().delete();
  },
};
