const en = {
  emailTitle: "Email",
  emailDescription:
    "Receive Zevivu usage reminders, product updates and activity emails. You can unsubscribe at any time.",
  emailSignInRequired: "Sign in to manage email reminders, product updates and activity emails.",
  emailAddressLabel: "Email address",
  emailNoAddress: "Sign in with an email account to subscribe.",
  emailLoading: "Loading email settings…",
  emailBlocked: "Email delivery is paused for this address. Contact support for help.",
  emailSubscribed: "Subscribed",
  emailPending: "Awaiting email confirmation",
  emailNotSubscribed: "Not subscribed",
  emailUnsubscribed: "Unsubscribed",
  emailConfirmationHint:
    "We will send a confirmation to your sign-in email. Open it to finish subscribing. You can unsubscribe here at any time.",
  emailSubscribe: "Subscribe to emails",
  emailUnsubscribe: "Unsubscribe",
  emailResend: "Resend confirmation email",
  emailCancelPending: "Cancel subscription request",
  emailUpdating: "Updating…",
  emailConfirmationSent: "Confirmation requested. Check your email and tap the confirmation link.",
  emailSubscribedNotice: "Your email subscription is active.",
  emailUnsubscribedNotice: "You have unsubscribed from recall and promotional emails.",
  emailPreferencesFailed: "Could not update email settings. Please try again.",
} as const;

export default en;
