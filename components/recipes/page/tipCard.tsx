import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type Recipe, RECIPE_TIP_AMOUNTS } from "@/lib/recipes/recipe";
import type { RecipeTone } from "@/lib/recipes/useRecipePage";
import { Button } from "@/ui/button";
import { Chip, ChipRow } from "@/ui/chip";
import { Note, Paragraph } from "@/ui/text";
import { Type } from "@/ui/type";

import { ToneCard } from "./toneCard";

type TipCardProps = {
  author: string;
  you: NonNullable<Recipe["you"]>;
  balance: number | null;
  busy: boolean;
  tone: RecipeTone;
  onSend: (amount: number) => void;
};

export function TipCard({ author, you: { nights, delta }, balance, busy, tone, onSend }: TipCardProps) {
  const { t, formatNumber } = useI18n();
  const [chosen, setChosen] = useState<number | null>(null);
  return (
    <ToneCard tone={tone}>
      <View style={styles.head}>
        <Paragraph style={styles.use}>
          {delta !== null && delta > 0
            ? t("recipeThanksBetter", { value0: nights, value1: delta })
            : t("recipeThanksNights", { value0: nights })}
        </Paragraph>
        {balance !== null && <Note>{t("recipeTipBalance", { value0: formatNumber(balance) })}</Note>}
      </View>
      <Note>{t("recipeThanksAsk", { value0: author })}</Note>
      <ChipRow>
        {RECIPE_TIP_AMOUNTS.map((amount) => (
          <Chip
            key={amount}
            disabled={busy || (balance !== null && balance < amount)}
            grow
            label={`${amount} SUP`}
            onPress={() => setChosen(amount)}
            selected={amount === chosen}
          />
        ))}
      </ChipRow>
      <Button
        disabled={busy || chosen === null}
        label={chosen === null ? t("recipeThanksPick") : t("recipeThanksSend", { value0: chosen })}
        onPress={() => chosen !== null && onSend(chosen)}
        variant="secondary"
      />
    </ToneCard>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "baseline", gap: 12 },
  use: { ...Type.bodyStrong, flex: 1 },
});
