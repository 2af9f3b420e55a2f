/** Where a shared image leads. Its QR code is drawn from this by `npm run art`. */
export const SHARE_ADDRESS = process.env.EXPO_PUBLIC_WEB_ORIGIN || "https://zevivu.example";

/** The address as it is printed beside the code. */
export const shareSite = new URL(SHARE_ADDRESS).host;
