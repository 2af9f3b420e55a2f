import { BalanceCard } from "@/components/sup/balanceCard";
import { SupShop } from "@/components/sup/supShop";
import { WalletUses } from "@/components/sup/walletUses";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useFeature } from "@/lib/features/features";
import { IconKey } from "@/ui/iconKey";
import { Page } from "@/ui/page";

export default function SupWalletScreen() {
  const { t } = useI18n();
  const shopOpen = useFeature("shop");
  const historyKey = (
    <IconKey
      accessibilityLabel={t("supWalletHistory")}
      glyph="history"
      hitSlop={12}
      onPress={() => open("/sup-history")}
      size="compact"
    />
  );
  return (
    <Page gap={24} right={historyKey} title={t("supWallet")}>
      <BalanceCard />
      {shopOpen && <SupShop />}
      <WalletUses />
    </Page>
  );
}
