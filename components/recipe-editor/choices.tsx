import { useI18n } from "@/i18n/language";
import { RECIPE_TAG_MAX } from "@/lib/recipes/draft";
import { GOALS, PREFERENCES, STYLES, TEMPLATE_LABELS, WINDOWS } from "@/lib/recipes/editorOptions";
import { hashTag } from "@/lib/recipes/recipeLines";
import { RECIPE_TEMPLATES } from "@/lib/recipes/templates";
import { RECIPE_TAGS } from "@/lib/recipes/vocabulary";
import { Chip, ChipRow } from "@/ui/chip";
import { HomeSize } from "@/ui/tones";

export type Choice<Id> = { id: Id; label: string };

/** The fixed choices of the chat and the form, in the user's language. */
export function useChoices() {
  const { t } = useI18n();
  return {
    templates: RECIPE_TEMPLATES.map(({ id }) => ({ id, label: t(TEMPLATE_LABELS[id]) })),
    goals: GOALS.map(({ id, label }) => ({ id, label: t(label) })),
    windows: WINDOWS.map((id): Choice<number> => ({ id, label: t("recipeMinutes", { value0: id }) })),
    preferences: PREFERENCES.map(({ id, label }) => ({ id, label: t(label) })),
    styles: STYLES.map(({ id, label }) => ({ id, label: t(label) })),
    tags: { options: RECIPE_TAGS.map((id) => ({ id, label: hashTag(t, id) })), max: RECIPE_TAG_MAX },
  };
}

type ChoicesProps<Id> = {
  options: readonly Choice<Id>[];
  /** Left out where a tap answers at once. */
  chosen?: readonly (Id | null)[];
  /** With so many chosen, the others can't be. */
  max?: number;
  /** The chat's chips are larger, and ticked when chosen. */
  inChat?: boolean;
  onPick: (id: Id, label: string) => void;
};

export function Choices<Id extends string | number>({ options, chosen, max, inChat, onPick }: ChoicesProps<Id>) {
  const full = chosen !== undefined && max !== undefined && chosen.length >= max;
  return (
    <ChipRow>
      {options.map(({ id, label }) => {
        const on = chosen?.includes(id);
        return (
          <Chip
            key={id}
            accessibilityLabel={label}
            disabled={full && !on}
            height={inChat ? HomeSize.pill : undefined}
            label={inChat && on ? `✓ ${label}` : label}
            onPress={() => onPick(id, label)}
            selected={on}
          />
        );
      })}
    </ChipRow>
  );
}
