import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhCN: Translation<typeof en> = {};

export default zhCN;
