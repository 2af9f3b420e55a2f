import { act, renderHook } from "@testing-library/react";

import { drainAccountData } from "@/lib/app/accountData";
import { returnAfterSignIn } from "@/lib/app/wayBack";
import { createObservable } from "@/lib/store/observable";

import { AuthContext } from "./auth";
import { dropUnsaved, keepUnsaved, useKeptState } from "./keptState";
import type { Auth, SessionSnapshot } from "./types";

jest.mock("@/lib/app/wayBack", () => ({ returnAfterSignIn: jest.fn() }));

const signedInAs = (id: string): Pick<SessionSnapshot, "session"> => ({
  session: id === "guest" ? null : { token: id, user: { id, email: "" } },
});
const people = createObservable(signedInAs("guest") as SessionSnapshot);
keepUnsaved(people);

/** Opens the form as this person. */
function openForm(id: string) {
  people.publish(signedInAs(id));
  const auth = { ready: true, ...signedInAs(id) } as Auth;
  return renderHook(() => useKeptState("/account", "nickname", ""), {
    wrapper: ({ children }) => <AuthContext.Provider value={auth}>{children}</AuthContext.Provider>,
  });
}

type Form = ReturnType<typeof openForm>["result"];
const nothing = () => undefined;

test.each<[string, writer: string, before: (form: Form) => unknown, reader: string, found: string]>([
  ["its writer finds it again", "ada", nothing, "ada", "Luna"],
  ["the next person doesn't", "ada", nothing, "bo", ""],
  ["a guest's goes along to the account", "guest", nothing, "ada", "Luna"],
  ["what is saved is no longer kept", "ada", (form) => act(() => form.current[2]()), "ada", ""],
  ["signing out on purpose leaves it behind", "ada", dropUnsaved, "ada", ""],
])("%s", async (_, writer, before, reader, found) => {
  const { result, unmount } = openForm(writer);
  act(() => result.current[1]("Luna"));
  before(result);
  // An expired sign-in ends first; a guest signs in at once.
  people.publish(signedInAs(writer === "guest" ? reader : "guest"));
  unmount();
  const next = openForm(reader);
  expect(next.result.current[0]).toBe(found);
  next.unmount();
  await drainAccountData();
});

test("an account's wipe takes it away, and leaving the form does, too", async () => {
  const first = openForm("ada");
  act(() => first.result.current[1]("Luna"));
  first.unmount();
  people.publish(signedInAs("guest"));
  const second = openForm("ada");
  expect(second.result.current[0]).toBe("");

  act(() => second.result.current[1]("Luna"));
  people.publish(signedInAs("guest"));
  second.unmount();
  await drainAccountData();
  expect(openForm("ada").result.current[0]).toBe("");
});

test("a form that was found again and emptied leads nobody back to it", () => {
  const first = openForm("ada");
  act(() => first.result.current[1]("Luna"));
  people.publish(signedInAs("guest"));
  first.unmount();
  expect(returnAfterSignIn).toHaveBeenCalledWith("/account", "ada");

  const second = openForm("ada");
  act(() => second.result.current[1](""));
  jest.mocked(returnAfterSignIn).mockClear();
  people.publish(signedInAs("guest"));
  second.unmount();
  expect(returnAfterSignIn).not.toHaveBeenCalled();
});
