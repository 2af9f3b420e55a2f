/** The phone's health records; parts of it depend on the build. */
export type HealthData = {
  /** Removes what the module keeps of one user; without it no account can be deleted completely. */
  deleteStorageFiles?(userId: string): Promise<void>;
};
