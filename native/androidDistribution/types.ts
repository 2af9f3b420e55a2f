/** Tells how an Android build came onto the phone. */
export type AndroidDistribution = {
  /** Null when no app installed it. */
  getInstallerPackageName(): Promise<string | null>;
  getInstallReferrer?(): Promise<string | null>;
};
