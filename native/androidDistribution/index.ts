import { requireOptionalNativeModule } from "expo";

/** Tells how an Android build came onto the phone; absent everywhere else. */
export type AndroidDistribution = {
  getInstallerPackageName(): Promise<string | null>;
  getInstallReferrer?(): Promise<string | null>;
};

export const androidDistribution = requireOptionalNativeModule<AndroidDistribution>("AndroidDistribution");
