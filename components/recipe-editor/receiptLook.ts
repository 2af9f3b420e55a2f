import { Platform } from "react-native";

export const RECEIPT_WIDTH = 240;
export const RECEIPT_MARGIN = 16;

/** Paper looks the same in either appearance. */
export const ReceiptColor = {
  ink: "#2B2730",
  grey: "#857C8C",
  faint: "rgba(43,39,48,0.22)",
  paper: ["#FFFDF8", "#F6F0E5"],
  speck: "#6B5A45",
  stamp: "rgba(200,65,75,0.78)",
  shadow: "rgba(74,53,96,0.16)",
} as const;

export const MONO = {
  fontFamily: Platform.select({ ios: "Menlo", web: "ui-monospace, Menlo, monospace", default: "monospace" }),
  fontSize: 10.5,
  color: ReceiptColor.ink,
} as const;
