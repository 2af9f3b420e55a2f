import { StyleSheet, View } from "react-native";

import type { RecipeDraft } from "@/lib/recipes/draft";
import type { RecipeMakerStats } from "@/lib/recipes/makerStats";
import { usePalette } from "@/ui/theme";

import { PaperWindow, PrinterHead } from "./printerHead";
import { RecipeReceipt } from "./recipeReceipt";

type PrinterReceiptImageProps = { recipe: RecipeDraft; bedtime: number; stats: RecipeMakerStats; width: number };

export function PrinterReceiptImage({ width, ...receipt }: PrinterReceiptImageProps) {
  const { bg } = usePalette();
  return (
    <View collapsable={false} style={[styles.image, { width, backgroundColor: bg }]}>
      <PrinterHead />
      <PaperWindow>
        <RecipeReceipt {...receipt} edge={bg} />
      </PaperWindow>
    </View>
  );
}

const styles = StyleSheet.create({ image: { paddingTop: 32, paddingBottom: 20 } });
