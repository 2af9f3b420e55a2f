import { useI18n } from "@/i18n/language";
import { isProfileTag, PROFILE_TAG_MAX, profileTagText } from "@/lib/social/profileTags";
import { ChipRow, Tag } from "@/ui/chip";
import { NIGHT_PALETTE } from "@/ui/tones";

type TagChipsProps = { tags?: readonly unknown[] | null; tone?: "light" | "night"; max?: number };

const NIGHT = { fill: NIGHT_PALETTE.lavender, ink: NIGHT_PALETTE.text };
const ROW = { flexShrink: 1, gap: 6 };

export function TagChips({ tags, tone = "light", max = PROFILE_TAG_MAX }: TagChipsProps) {
  const { t } = useI18n();
  const shown = [...new Set(tags)].filter(isProfileTag).slice(0, max);
  if (shown.length === 0) return null;
  return (
    <ChipRow style={ROW}>
      {shown.map((tag) => (
        <Tag key={tag} {...(tone === "night" && NIGHT)} label={profileTagText(tag, t)} />
      ))}
    </ChipRow>
  );
}
