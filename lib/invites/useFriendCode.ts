import { useEffect, useState } from "react";

import { pendingInviteCode, rememberInviteCode } from "@/lib/account/pendingInvite";

/** A friend's code, typed by a guest and kept for the sign-in. */
export function useFriendCode() {
  const [typed, setTyped] = useState("");
  const [remembered, setRemembered] = useState<string | null>(null);
  const [problem, setProblem] = useState<"inviteCodeInvalid" | "inviteCodeSaveFailed" | null>(null);

  useEffect(() => {
    void pendingInviteCode().then((code) => setRemembered((saved) => saved ?? code));
  }, []);

  const edit = (text: string) => {
    setTyped(text.toUpperCase());
    setProblem(null);
  };
  const saveCode = async () => {
    setProblem(null);
    try {
      const code = await rememberInviteCode(typed);
      if (code === null) return setProblem("inviteCodeInvalid");
      setRemembered(code);
      setTyped("");
    } catch {
      setProblem("inviteCodeSaveFailed");
    }
  };

  return { typed, remembered, problem, edit, saveCode };
}
