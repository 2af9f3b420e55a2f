import type { Translation } from "@/i18n/words";

import type en from "./en";

const ja: Translation<typeof en> = {};

export default ja;
