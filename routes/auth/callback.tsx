import { useEffect, useEffectEvent } from "react";

import { useAuth } from "@/lib/account/auth";
import { ownsCallbackLink } from "@/lib/account/providerSignIn";
import { enter, goBack, swap } from "@/lib/app/navigation";

/** The link that ends a sign-in sometimes reaches the router, too: it must have no visible effect. */
export default function AuthCallbackRoute() {
  const { status } = useAuth();
  const leave = useEffectEvent(() => {
    if (ownsCallbackLink()) goBack();
    else if (status === "authenticated") enter();
    else swap("/login");
  });
  useEffect(() => leave(), []);
  return null;
}
