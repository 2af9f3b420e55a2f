import type { TranslationKey } from "@/i18n/translate";

import type { ReportFeeling } from "./reports";

export const FEELINGS: Record<ReportFeeling, { emoji: string; label: TranslationKey; color: string }> = {
  great: { emoji: "😴", label: "rvwxFeelingGreat", color: "#74558E" },
  better: { emoji: "🙂", label: "rvwxFeelingBetter", color: "#A98BC4" },
  same: { emoji: "😐", label: "rvwxFeelingSame", color: "#CFC3DA" },
  worse: { emoji: "😣", label: "rvwxFeelingWorse", color: "#E2A3B7" },
};
