import { useState } from "react";
import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { groupByDay, LATEST_ENTRIES } from "@/lib/sup/ledger";
import type { SupLedgerEntry } from "@/lib/sup/types";
import { dateOfDay } from "@/lib/time/dayKeys";
import { useToday } from "@/lib/time/useToday";
import { Button } from "@/ui/button";
import { Note } from "@/ui/text";

import { DayGroup } from "./dayGroup";

const FIRST_ENTRIES = 15;

export function LedgerList({ entries }: { entries: readonly SupLedgerEntry[] }) {
  const { t } = useI18n();
  const today = dateOfDay(useToday());
  const [all, setAll] = useState(false);
  const shown = all ? entries : entries.slice(0, FIRST_ENTRIES);
  return (
    <>
      {groupByDay(shown).map((day) => (
        <DayGroup key={day.entries[0]?.id} day={day} today={today} />
      ))}
      {shown.length < entries.length && (
        <Button
          label={t("supHistoryShowAll", { value0: entries.length })}
          onPress={() => setAll(true)}
          variant="text"
        />
      )}
      {shown.length >= LATEST_ENTRIES && (
        <Note style={styles.footnote}>{t("supHistoryLatest", { value0: LATEST_ENTRIES })}</Note>
      )}
    </>
  );
}

const styles = StyleSheet.create({ footnote: { textAlign: "center" } });
