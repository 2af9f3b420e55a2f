import type { Translation } from "@/i18n/words";

import type en from "./en";

const zhTW: Translation<typeof en> = {};

export default zhTW;
