import { StyleSheet, View } from "react-native";

import { IpArt, SealedBox } from "@/components/companion/ipArt";
import { IpLaunchTag } from "@/components/companion/ipLaunch";
import { useI18n } from "@/i18n/language";
import { type Href, open } from "@/lib/app/navigation";
import { type EquippedCompanion, IP_NAMES } from "@/lib/companion/collectibles";
import { useMoodLine } from "@/lib/companion/useMoodLine";
import { useIpLaunchTag } from "@/lib/features/launchTexts";
import type { InviteRule } from "@/lib/invites/inviteView";
import type { SleepSummary } from "@/lib/night/types";
import { AppIcon } from "@/ui/appIcon";
import { Tag } from "@/ui/chip";
import { IconKey } from "@/ui/iconKey";
import { Sheet } from "@/ui/sheet";
import { Note, Title } from "@/ui/text";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";

import { PerkRow } from "./perkRow";

export type Perks = { companion: EquippedCompanion | null; sealed: number; lastNight: SleepSummary | null };

type PerksSheetProps = Perks & { rule: InviteRule; visible: boolean; onClose(): void };

export function PerksSheet({ companion, sealed, lastNight, rule, visible, onClose }: PerksSheetProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const mood = useMoodLine(lastNight);
  const leaveTo = (target: Href) => {
    onClose();
    open(target);
  };
  return (
    <Sheet
      closeLabel={t("hpxClose")}
      contentStyle={styles.content}
      label={t("hpxPerks")}
      onClose={onClose}
      style={styles.sheet}
      visible={visible}
    >
      <View style={styles.head}>
        <View style={styles.titles}>
          <Title>{t("hpxPerksTitle")}</Title>
          <Note numberOfLines={1}>{t("hpxPerksSub")}</Note>
        </View>
        <IconKey accessibilityLabel={t("hpxClose")} glyph="close" onPress={onClose} size="compact" />
      </View>
      {companion?.rarity && (
        <PerkRow
          art={<IpArt id={companion.ipId} rarity={companion.rarity} size={48} />}
          body={mood}
          onPress={() => leaveTo("/companion")}
          title={t(IP_NAMES[companion.ipId])}
        />
      )}
      <PerkRow
        art={<AppIcon name="gift" selected size={28} style={styles.tile} />}
        body={t("ivxPerkBody", { value0: rule.nights, value1: rule.sup })}
        onPress={() => leaveTo("/invite")}
        title={t("ivxPerkTitle")}
      />
      <BoxRow collects={companion !== null} onOpen={leaveTo} sealed={sealed} />
    </Sheet>
  );
}

function BoxRow({ sealed, collects, onOpen }: { sealed: number; collects: boolean; onOpen(target: Href): void }) {
  const { t } = useI18n();
  const palette = usePalette();
  const launch = useIpLaunchTag();
  const waiting = sealed > 0;
  const otherwise = collects ? "/companion?tab=shop" : "/companion";
  return (
    <PerkRow
      accessibilityLabel={launch}
      art={
        <View style={{ transform: [{ rotate: "-6deg" }] }}>
          <SealedBox size={44} />
        </View>
      }
      body={waiting ? t("hpxBoxSealed", { value0: sealed, count: sealed }) : t(collects ? "hpxBoxMore" : "hpxBoxHow")}
      end={
        waiting ? (
          <View>
            <Tag fill={palette.button} ink={palette.onButton} label={t("hpxOpen")} />
          </View>
        ) : undefined
      }
      onPress={() => onOpen(waiting ? "/companion?tab=box" : otherwise)}
      tag={<IpLaunchTag tone="light" />}
      title={t("hpxBoxTitle")}
    />
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    sheet: { backgroundColor: palette.bg },
    content: { gap: 10, paddingHorizontal: 16 },
    head: { flexDirection: "row", alignItems: "center", gap: 8, paddingLeft: 6, paddingBottom: 4 },
    titles: { flex: 1 },
    tile: { width: 46, height: 46, borderRadius: 14, backgroundColor: palette.lavender },
  });
