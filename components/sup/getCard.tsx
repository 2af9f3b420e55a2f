import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { joinSentences } from "@/i18n/sentences";
import { open } from "@/lib/app/navigation";
import type { ShopItemId } from "@/lib/challenge/rewardRules";
import { SHOP_CARDS, supShort } from "@/lib/sup/shop";
import type { ShopState } from "@/lib/sup/useShop";
import { useShopAction } from "@/lib/sup/useShopAction";
import { Button } from "@/ui/button";
import { LoadFailed } from "@/ui/loadState";
import { ErrorText, Note } from "@/ui/text";

/** Whether a card's page offers to get one; while the shop is still loading it offers nothing. */
export function lacksCard({ token, failed }: ShopState, owned: number | null): boolean {
  return !token || owned === 0 || (owned === null && failed);
}

export function GetCard({ id, state }: { id: ShopItemId; state: ShopState }) {
  const { t } = useI18n();
  const { busy, run } = useShopAction(SHOP_CARDS[id].title);
  const { token, shop, failed } = state;
  if (!token) {
    return (
      <View style={styles.block}>
        <Note style={styles.centred}>{t("supWalletGuest")}</Note>
        <Button label={t("signInDetails")} onPress={() => open("/login")} />
      </View>
    );
  }

  const item = state.item(id);
  const short = supShort(item, shop);
  return (
    <View style={styles.block}>
      {shop && (
        <Note style={styles.centred}>
          {joinSentences([t("supCardNone", { value0: item.price }), t("supCardBalance", { value0: shop.balance })])}
        </Note>
      )}
      {short > 0 ? (
        <>
          <ErrorText lasting style={styles.centred}>
            {t("supCardShort", { value0: short })}
          </ErrorText>
          <Button label={t("supWalletEarn")} onPress={() => open("/quests")} variant="secondary" />
        </>
      ) : (
        <Button
          disabled={!shop}
          label={t("supCardBuy", { value0: item.price })}
          loading={busy || (!shop && !failed)}
          onPress={() => run(() => state.buy(id))}
        />
      )}
      {failed && !shop && <LoadFailed compact message={t("networkError")} onRetry={state.reload} />}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 10 }, centred: { textAlign: "center" } });
