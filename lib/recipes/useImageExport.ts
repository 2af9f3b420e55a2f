import { useRef, useState } from "react";
import type { ScrollView } from "react-native";

import { useAction } from "@/lib/app/useAction";
import { exportImage } from "@/lib/share/shareImage";

type Way = "share" | "save";

/** Shares or saves what a preview holds, and tells how that went. */
export function useImageExport() {
  const imageRef = useRef<ScrollView>(null);
  const { busy, error, setError, run } = useAction();
  const [way, setWay] = useState<Way>("share");
  const [saved, setSaved] = useState(false);

  const start = (chosen: Way) =>
    run(async () => {
      setWay(chosen);
      setSaved(false);
      await exportImage(imageRef, chosen === "save");
      setSaved(chosen === "save");
    }, "shareImageSaveFailed");
  const clearNotice = () => {
    setError(null);
    setSaved(false);
  };

  return { imageRef, busy: busy ? way : null, saved, error, start, clearNotice };
}
