import { getInstallReferrerAsync } from "expo-application";
import { getInstallerPackageName } from "react-native-device-info";

import type { AndroidDistribution } from "./types";

/** The library's word for the system's null. */
const NO_INSTALLER = "unknown";

export const androidDistribution: AndroidDistribution | null = {
  async getInstallerPackageName() {
    const installer = await getInstallerPackageName();
    return installer === NO_INSTALLER ? null : installer;
  },
  getInstallReferrer: async () => (await getInstallReferrerAsync()) || null,
};
