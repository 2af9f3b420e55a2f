import type { Translation } from "@/i18n/words";

import type en from "./en";

const ko: Translation<typeof en> = {};

export default ko;
