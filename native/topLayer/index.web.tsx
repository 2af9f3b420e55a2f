import { useEffect, useRef } from "react";

import { takeBrowserBack } from "./browserBack";
import { ModalLayer } from "./modalLayer";
import type { TopLayerProps } from "./types";

/** The browser's Back closes a layer before it leaves the page. */
export function TopLayer(props: TopLayerProps) {
  const { visible, onBack } = props;
  const back = useRef(onBack);
  useEffect(() => {
    back.current = onBack;
  }, [onBack]);

  useEffect(() => (visible ? takeBrowserBack({ back: () => back.current() }) : undefined), [visible]);

  return <ModalLayer {...props} />;
}
