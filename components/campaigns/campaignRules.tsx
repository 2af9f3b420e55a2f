import { useState } from "react";
import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import type { Campaign } from "@/lib/campaigns/types";
import { campaignRuleTexts } from "@/lib/campaigns/wording";
import { AppIcon } from "@/ui/appIcon";
import { Card } from "@/ui/glass";
import { IconKey } from "@/ui/iconKey";
import { Page } from "@/ui/page";
import { Sheet } from "@/ui/sheet";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { usePalette } from "@/ui/theme";

/** The header's question mark, and the rules that it opens. */
export function CampaignRules({ campaign }: { campaign: Campaign }) {
  const { t } = useI18n();
  const { textMuted } = usePalette();
  const [shown, setShown] = useState(false);
  const title = t("campaignRules");
  const close = () => setShown(false);
  return (
    <>
      <IconKey
        accessibilityLabel={title}
        hitSlop={12}
        icon={<AppIcon color={textMuted} name={{ ios: "questionmark.circle", android: "help_outline" }} size={22} />}
        onPress={() => setShown(true)}
        tone="plain"
      />
      <Sheet kind="full" label={title} onClose={close} visible={shown}>
        <Page
          back={false}
          right={<IconKey accessibilityLabel={t("cancel")} glyph="close" hitSlop={12} onPress={close} tone="plain" />}
          title={title}
        >
          <Card style={styles.card}>
            <Subheading>{title}</Subheading>
            {campaignRuleTexts(campaign, t).map((text) => (
              <Paragraph key={text}>{text}</Paragraph>
            ))}
            <Note>{t("campaignUploadRule")}</Note>
            {campaign.status === "paused" && <Note>{t("campaignPauseExplanation")}</Note>}
          </Card>
        </Page>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
