import type { ReactNode } from "react";

/** Draws above everything else, screens that the platform presents by itself included; fades in and out. */
export type TopLayerProps = {
  visible: boolean;
  /** The back button or gesture, or the Escape key. */
  onBack: () => void;
  label: string;
  children: ReactNode;
};
