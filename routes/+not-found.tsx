import { type Href, Redirect, useNavigation } from "expo-router";

/** Unknown paths redirect to the first open screen; so do invite links, which are followed later. */
export default function UnknownRoute() {
  const [first] = useNavigation().getState()?.routeNames ?? [];
  return <Redirect href={(first === "(tabs)" ? "/" : `/${first}`) as Href} />;
}
