/*
 * Lets someone choose which roommate to hand the dorm to. The sheet keeps just the chosen id; a
 * tap on continue passes the matching choice to the caller, which also controls busy and closing.
 */
import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { type MemberChoice, memberOf, transferChoices } from "@/lib/dorm/rules";
import type { Dorm } from "@/lib/dorm/types";
import { Button } from "@/ui/button";
import { RadioGroup } from "@/ui/radioGroup";
import { Sheet } from "@/ui/sheet";

import { DormAvatar } from "./dormKit";

type DormTransferSheetProps = {
  dorm: Dorm;
  busy: boolean;
  onClose: () => void;
  onPick: (choice: MemberChoice) => void;
};

export function DormTransferSheet({ dorm, busy, onClose, onPick }: DormTransferSheetProps) {
  const { t } = useI18n();
  // Holds the id rather than the choice itself, so the choice is looked up afresh in the current
  // dorm on each render.
  const [chosenId, setChosenId] = useState<string | null>(null);
  const choices = transferChoices(dorm);
  // If the chosen roommate drops out of the choices while the sheet is open, this becomes
  // undefined: the radio group shows nothing chosen and the continue button is disabled, so a
  // stale choice can't be passed on.
  const chosen = choices.find(({ id }) => id === chosenId);
  const title = t("dlimPickerTitle");
  const buttons = (
    <>
      <Button disabled={!chosen} label={t("dlimContinue")} loading={busy} onPress={() => chosen && onPick(chosen)} />
      <Button label={t("cancel")} onPress={onClose} variant="text" />
    </>
  );
  return (
    <Sheet
      closeLabel={t("cancel")}
      footer={buttons}
      label={title}
      maxHeight={0.85}
      onClose={onClose}
      subtitle={t("dlimPickerBody")}
      title={title}
    >
      <RadioGroup
        disabled={busy}
        label={title}
        onChange={setChosenId}
        options={choices.map(({ id, name }) => ({
          value: id,
          label: name,
          icon: <DormAvatar member={memberOf(dorm, id)} />,
        }))}
        style={{ gap: 0 }}
        value={chosen?.id}
      />
    </Sheet>
  );
}
