import type { OtherTabs } from "./types";

export const otherTabs: OtherTabs = {
  onStored: () => () => undefined,
  restart: () => undefined,
};
