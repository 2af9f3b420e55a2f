import { SharingFacts } from "@/components/social/sharingFacts";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useSharingSettings } from "@/lib/social/useSharingSettings";
import { SecondaryButton } from "@/ui/button";
import { RowGroup, SwitchRow } from "@/ui/listRow";
import { LoadFailed } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { ErrorText, Paragraph } from "@/ui/text";

export default function SocialSharingScreen() {
  const { t } = useI18n();
  const { publicSleep, publicMethods, userId, known, locked, loadError, reload, error, save } = useSharingSettings();
  return (
    <Page title={t("socialSharingTitle")}>
      <Paragraph muted>{t("socialSharingIntro")}</Paragraph>
      {loadError && <LoadFailed message={t(loadError)} onRetry={reload} compact />}
      <RowGroup>
        <SwitchRow
          disabled={locked}
          hint={known ? t(publicSleep ? "socialSharingOn" : "socialSharingOff") : undefined}
          label={t("socialSharingToggle")}
          onChange={(on) => save({ publicSleep: on })}
          value={publicSleep}
        />
        {publicSleep && (
          <SwitchRow
            disabled={locked}
            hint={t("socialMethodsHint")}
            label={t("socialSharedMethods")}
            onChange={(on) => save({ publicMethods: on })}
            value={publicMethods}
          />
        )}
      </RowGroup>
      {error && <ErrorText>{t(error)}</ErrorText>}
      <SharingFacts publicMethods={publicMethods} />
      {userId !== undefined && (
        <SecondaryButton
          label={t("socialSeeMyProfile")}
          onPress={() => open({ pathname: "/sleeper/[id]", params: { id: userId } })}
        />
      )}
    </Page>
  );
}
