import type { DevicePushToken } from "expo-notifications";
import { useEffect, useRef, useState } from "react";

import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { AppError, isSessionExpired } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";
import { useApp } from "@/lib/night/app";
import { loadNotifications } from "@/native/notifications";

import { subscribePushPreferences } from "./pushPreferences";
import { registerPushDevice, removePushDevice } from "./pushRegistration";

const RETRY_MS = 60_000;

/** Only a change of the device or of its settings helps against these. */
function isSettled(failure: unknown): boolean {
  const key = failure instanceof AppError && failure.translationKey;
  return key === "pushPermissionDenied" || key === "pushTestDeviceRequired";
}

/** Keeps this device registered for pushes to the signed-in account, and to no other. */
export function PushRegistrationSync() {
  const { session, invalidateSession } = useAuth();
  const { ready, isRecording, busy } = useApp();
  const { online, active, revision } = useConnectivity();
  const { locale } = useI18n();
  const token = session?.token;
  const devicePushToken = useRef<DevicePushToken>(undefined);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => subscribePushPreferences(() => setAttempt((count) => count + 1)), []);

  useEffect(() => {
    let mounted = true;
    let remove = () => undefined as void;
    const watch = async () => {
      const notifications = await loadNotifications();
      if (!mounted || !notifications) return;
      const subscription = notifications.addPushTokenListener((next) => {
        const last = devicePushToken.current;
        devicePushToken.current = next;
        if (last && (last.type !== next.type || last.data !== next.data)) setAttempt((count) => count + 1);
      });
      remove = () => subscription.remove();
    };
    // Without the service nobody tells of new tokens; the next start registers again anyway.
    watch().catch(() => undefined);
    return () => {
      mounted = false;
      remove();
    };
  }, []);

  const wanted = ready && !isRecording && !busy && online && active;
  useEffect(() => {
    if (!token || !wanted) return undefined;
    const cancel = new AbortController();
    let retry: ReturnType<typeof setTimeout> | undefined;
    registerPushDevice(token, locale, cancel.signal, devicePushToken.current).catch((failure: unknown) => {
      if (cancel.signal.aborted) return;
      if (isSessionExpired(failure)) void invalidateSession(token);
      else if (!isSettled(failure)) retry = setTimeout(() => setAttempt((count) => count + 1), RETRY_MS);
    });
    return () => {
      cancel.abort();
      clearTimeout(retry);
    };
  }, [token, wanted, revision, locale, attempt, invalidateSession]);

  // After the run above in this order: its end is asked for first, then the removal, then the next account.
  useEffect(() => {
    if (!token) return undefined;
    return () => {
      removePushDevice(token).catch(() => undefined);
    };
  }, [token]);

  return null;
}
