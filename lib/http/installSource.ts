import { androidDistribution } from "@/native/androidDistribution";

export type InstallSource = "google-play" | "direct" | "unknown";

const PACKAGE_INSTALLERS = [
  "com.android.packageinstaller",
  "com.google.android.packageinstaller",
  "com.samsung.android.packageinstaller",
  "com.miui.packageinstaller",
];

export async function getAndroidUpdateSource(distribution = androidDistribution): Promise<InstallSource> {
  if (!distribution) return "unknown";
  try {
    const installer = await distribution.getInstallerPackageName();
    if (installer === "com.android.vending") return "google-play";
    return installer === null || PACKAGE_INSTALLERS.includes(installer) ? "direct" : "unknown";
  } catch {
    return "unknown";
  }
}

export async function getInstallReferrer(distribution = androidDistribution): Promise<string | null> {
  try {
    return (await distribution?.getInstallReferrer?.()) ?? null;
  } catch {
    return null;
  }
}
