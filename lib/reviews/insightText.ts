import { useCallback } from "react";

import { useI18n } from "@/i18n/language";

import type { InsightText } from "./types";

/** A line's first value chooses between its singular and its plural, unless the line brings a `count`. */
export function useInsightText(): (line: InsightText) => string {
  const { t } = useI18n();
  return useCallback(
    (line) => ("text" in line ? line.text : t(line.key, { count: Number(line.values?.value0), ...line.values })),
    [t],
  );
}
