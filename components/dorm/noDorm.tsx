import { useI18n } from "@/i18n/language";
import { goBack, type Href } from "@/lib/app/navigation";
import { signInAndReturn } from "@/lib/app/wayBack";
import { Button } from "@/ui/button";
import { Empty, LoadFailed } from "@/ui/loadState";
import { Paragraph } from "@/ui/text";

import { DormCard } from "./dormKit";

/** After the sign-in, `returnTo` opens again. */
export function SignInButton({ returnTo }: { returnTo: Href }) {
  const { t } = useI18n();
  return <Button label={t("dmxSignInButton")} onPress={() => signInAndReturn(returnTo)} />;
}

export function GuestCard({ returnTo }: { returnTo: Href }) {
  const { t } = useI18n();
  return (
    <DormCard>
      <Paragraph>{t("dmx2GuestBody")}</Paragraph>
      <SignInButton returnTo={returnTo} />
    </DormCard>
  );
}

/** Why there is no dorm to show: after a failed load one can try again, otherwise only go back. */
export function NoDorm({ message, onRetry }: { message: string; onRetry?: () => void }) {
  const { t } = useI18n();
  if (onRetry) return <LoadFailed message={message} onRetry={onRetry} retryLabel={t("dmxRetry")} />;
  return (
    <Empty message={message}>
      <Button label={t("dmxBack")} onPress={() => goBack("/challenge")} />
    </Empty>
  );
}
