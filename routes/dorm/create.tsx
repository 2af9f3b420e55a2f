import { useState } from "react";

import { CreateHero } from "@/components/dorm/createHero";
import { DormCard } from "@/components/dorm/dormKit";
import { NameTiles } from "@/components/dorm/nameTiles";
import { GuestCard } from "@/components/dorm/noDorm";
import { useI18n } from "@/i18n/language";
import { createDorm } from "@/lib/dorm/api";
import { useMovingIn } from "@/lib/dorm/useMovingIn";
import { DORM_TASK_IDS, type DormName, type DormTask } from "@/lib/dorm/vocabulary";
import { Button } from "@/ui/button";
import { showDialog } from "@/ui/dialogQueue";
import { Page } from "@/ui/page";
import { RadioGroup } from "@/ui/radioGroup";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { VovuDidi } from "@/ui/vovuDidi";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function CreateDormScreen() {
  const { t } = useI18n();
  const [name, setName] = useState<DormName>("early_302");
  const [task, setTask] = useState<DormTask>("five_of_seven_7h");
  const { signedIn, hasDorm, busy, moveIn, openOwnDorm } = useMovingIn((error) =>
    showDialog(t("dmxCreateTitle"), t(error)),
  );
  const tasks = DORM_TASK_IDS.map((id) => ({ value: id, label: t(`dmxTask_${id}`), note: t(`dmxTaskRule_${id}`) }));
  const create = () => moveIn((token) => createDorm(token, { name, task }));

  return (
    <Page backdrop={<VovuDidi />} gap={12} margin={16} title={t("dmxCreateTitle")}>
      <CreateHero />
      {!signedIn && <GuestCard />}
      {hasDorm && (
        <DormCard>
          <Paragraph>{t("dmxErrAlready")}</Paragraph>
          <Button label={t("dmxOpen")} onPress={openOwnDorm} />
        </DormCard>
      )}
      <Subheading>{t("dmxPickName")}</Subheading>
      <NameTiles onChange={setName} value={name} />
      <Subheading>{t("dmxPickTask")}</Subheading>
      <RadioGroup label={t("dmxPickTask")} onChange={setTask} options={tasks} value={task} />
      <Note>{t("dmx2SharedNote")}</Note>
      {signedIn && <Button disabled={hasDorm} label={t("dmxCreateButton")} loading={busy} onPress={create} />}
    </Page>
  );
}
