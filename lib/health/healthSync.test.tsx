import { act, renderHook } from "@testing-library/react";

import type { SignedIn } from "@/lib/account/useSignedIn";
import { CONNECTION } from "@/testing/sleepRecords";

import { HealthSyncProvider, useHealthSync } from "./healthSync";

let mockSignedIn: SignedIn | null = null;
const mockOpen = jest.fn();
const mockApi = jest.fn();

jest.mock("@/lib/account/useSignedIn", () => ({ useSignedIn: () => mockSignedIn }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ online: false, active: true, revision: 0 }) }));
jest.mock("@/lib/http/api", () => ({ api: () => mockApi() }));
jest.mock("@/native/health", () => ({
  healthIntegrationEnabled: true,
  healthData: { availability: async () => ({ available: true, provider: "health_connect" }) },
}));
jest.mock("./healthSecrets", () => ({ libraryId: async () => "library", pendingControl: async () => null }));
jest.mock("./healthStore", () => ({ openHealthStore: () => mockOpen() }));

const signIn = (token: string) => (mockSignedIn = { token, userId: "mina", endIfExpired: jest.fn() });

test("with a new token the store is opened again only once the old controller has closed it", async () => {
  let finishClosing = () => {};
  const close = () => new Promise<void>((resolve) => (finishClosing = resolve));
  mockOpen.mockResolvedValue({ state: async () => null, configure: async () => undefined, close });
  mockApi.mockResolvedValue({ connections: [CONNECTION] });
  signIn("old");
  const { result, rerender } = renderHook(useHealthSync, { wrapper: HealthSyncProvider });
  await act(async () => result.current.controller?.prepareManagement());

  signIn("new");
  rerender();
  await act(async () => void result.current.controller?.prepareManagement());
  expect(mockOpen).toHaveBeenCalledTimes(1);

  await act(async () => finishClosing());
  expect(mockOpen).toHaveBeenCalledTimes(2);
  expect(result.current.state).toMatchObject({ ready: true, connection: { status: "active" } });
});
