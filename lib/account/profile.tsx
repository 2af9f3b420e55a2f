import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { useRemoteResource } from "@/lib/app/remoteResource";

import { type CloudProfile, loadCloudProfile, saveCloudNickname } from "./api";
import { useSignedInCall } from "./useSignedIn";

/** The signed-in person's profile as the server keeps it. */
export type ProfileState = {
  profile: CloudProfile | null;
  profileError: TranslationKey | null;
  profileLoading: boolean;
  /** Grows with every saved nickname: whatever shows names reloads. */
  nicknameRevision: number;
  refreshProfile(): void;
  saveDisplayName(name: string): Promise<void>;
};

const ProfileContext = createContext<ProfileState | null>(null);

export function ProfileProvider({ children }: { children: ReactNode }) {
  const call = useSignedInCall();
  const [nicknameRevision, setNicknameRevision] = useState(0);
  const { data, error, loading, refresh, setData } = useRemoteResource({ key: "profile", fetch: loadCloudProfile });

  const saveDisplayName = useCallback(
    async (name: string) => {
      setData(await call((token) => saveCloudNickname(token, name)));
      setNicknameRevision((revision) => revision + 1);
    },
    [call, setData],
  );

  const value = useMemo(
    () => ({
      profile: data,
      profileError: error,
      profileLoading: loading,
      nicknameRevision,
      refreshProfile: refresh,
      saveDisplayName,
    }),
    [data, error, loading, nicknameRevision, refresh, saveDisplayName],
  );
  return <ProfileContext.Provider value={value}>{children}</ProfileContext.Provider>;
}

export function useProfile(): ProfileState {
  const profile = useContext(ProfileContext);
  if (!profile) throw new Error("useProfile must be used inside ProfileProvider");
  return profile;
}
