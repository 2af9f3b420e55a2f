import type { I18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { showDialog } from "@/ui/dialogQueue";

import { campaignReminderSeen, markCampaignReminderSeen } from "./marks";
import { campaignCopy, type CampaignReminder, campaignReminder } from "./rules";
import type { Campaign } from "./types";
import { reminderMessage } from "./wording";

type Words = Pick<I18n, "t" | "locale">;

const keyOf = (userId: string, { campaign, day }: CampaignReminder) => `${userId}:${campaign.id}:${day}`;

function dueNow(campaigns: readonly Campaign[]): CampaignReminder[] {
  return campaigns.flatMap((campaign) => campaignReminder(campaign, Date.now()) ?? []);
}

/** Shows one reminder at a time. One counts as seen only once it has come on screen. */
export function createDailyReminder() {
  const presented = new Set<string>();
  let shown: { reminder: CampaignReminder; withdraw(): void } | null = null;

  function show(reminder: CampaignReminder, userId: string, { t, locale }: Words): void {
    const { campaign, day } = reminder;
    const forget = () => {
      if (shown?.reminder === reminder) shown = null;
    };
    const view = () => {
      forget();
      open({ pathname: "/campaigns/[id]", params: { id: campaign.id } });
    };
    const onPresent = () => {
      presented.add(keyOf(userId, reminder));
      markCampaignReminderSeen(userId, campaign.id, day).catch(() => undefined);
    };
    const withdraw = showDialog(
      campaignCopy(campaign, locale).title,
      reminderMessage(campaign, t),
      [
        { text: t("campaignLater"), style: "cancel", onPress: forget },
        { text: t("campaignView"), onPress: view },
      ],
      { onDismiss: forget, onPresent },
    );
    shown = { reminder, withdraw };
  }

  async function firstUnseen(campaigns: readonly Campaign[], userId: string): Promise<CampaignReminder | null> {
    for (const reminder of dueNow(campaigns)) {
      if (presented.has(keyOf(userId, reminder))) continue;
      if (!(await campaignReminderSeen(userId, reminder.campaign.id, reminder.day))) return reminder;
    }
    return null;
  }

  return {
    withdrawUnlessDue(campaigns: readonly Campaign[]): void {
      if (!shown) return;
      const { reminder, withdraw } = shown;
      const same = ({ campaign, day }: CampaignReminder) =>
        campaign.id === reminder.campaign.id && day === reminder.day;
      if (dueNow(campaigns).some(same)) return;
      shown = null;
      withdraw();
    },
    /** Gives what calls the offer off while the marks are still being read. */
    offer(campaigns: readonly Campaign[], userId: string, words: Words): (() => void) | undefined {
      if (shown) return undefined;
      let wanted = true;
      firstUnseen(campaigns, userId)
        .then((reminder) => {
          if (wanted && reminder && campaignReminder(reminder.campaign, Date.now())) show(reminder, userId, words);
        })
        .catch(() => undefined);
      return () => {
        wanted = false;
      };
    },
  };
}
