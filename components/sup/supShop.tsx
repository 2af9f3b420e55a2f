import { useEffect, useEffectEvent, useState } from "react";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useTell } from "@/lib/app/useTell";
import type { ShopItemId } from "@/lib/challenge/rewardRules";
import { isShopCard, SHOP_CARDS, SHOP_CATALOG } from "@/lib/sup/shop";
import { useShop } from "@/lib/sup/useShop";
import { useShopAction } from "@/lib/sup/useShopAction";
import { SecondaryButton } from "@/ui/button";

import { CardSection } from "./cardPage";
import { ShopTicket } from "./shopTicket";

export function SupShop() {
  const { t } = useI18n();
  const state = useShop();
  const { busy, run } = useShopAction("supShopTitle");
  const tell = useTell();
  const [ordered, setOrdered] = useState<ShopItemId | null>(null);

  const tellBought = (id: ShopItemId) =>
    tell(t("supCardBought"), t(SHOP_CARDS[id].title), [
      { text: t("supCardUseNow"), onPress: () => open(SHOP_CARDS[id].page) },
      { text: t("supCardLater"), style: "cancel" },
    ]);
  const buy = async (id: ShopItemId) => {
    setOrdered(id);
    await state.buy(id);
    tellBought(id);
  };

  const { arrived } = state;
  const tellArrived = useEffectEvent((id: ShopItemId) => void tellBought(id));
  useEffect(() => {
    if (arrived) tellArrived(arrived);
  }, [arrived]);

  return (
    <CardSection title={t("supShopTitle")}>
      {(state.shop?.items ?? SHOP_CATALOG).filter(isShopCard).map((item) => (
        <ShopTicket
          key={item.id}
          item={item}
          onBuy={() => run(() => buy(item.id))}
          pending={busy ? ordered : null}
          state={state}
        />
      ))}
      {state.failed && !state.shop && <SecondaryButton label={t("tryAgain")} onPress={state.reload} />}
    </CardSection>
  );
}
