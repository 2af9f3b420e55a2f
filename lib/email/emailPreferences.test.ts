import { type EmailPreferences, emailView } from "./emailPreferences";

const EMAIL = "mina@example.com";
const NEVER: EmailPreferences = { status: "not_subscribed", address: null, verified: false, blocked: false };

test.each<[Partial<EmailPreferences>, string, string, string | null, boolean]>([
  [{}, EMAIL, "emailNotSubscribed", "emailSubscribe", false],
  [{ address: EMAIL }, EMAIL, "emailPending", "emailResend", true],
  [{ address: EMAIL, blocked: true }, EMAIL, "emailBlocked", null, true],
  [{ status: "subscribed", blocked: true }, "", "emailBlocked", "emailUnsubscribe", false],
  [{ status: "unsubscribed", address: EMAIL }, EMAIL, "emailUnsubscribed", "emailSubscribe", false],
  [{}, "mina@localhost", "emailNotSubscribed", null, false],
  [{}, "<mina@example.com>", "emailNotSubscribed", null, false],
])("%j for %j reads %s and offers %s", (change, email, line, action, pending) => {
  expect(emailView({ ...NEVER, ...change }, email)).toMatchObject({ line, action, pending });
});
