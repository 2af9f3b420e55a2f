import { type Href, Redirect, useNavigation } from "expo-router";

/** Nothing is here, as with the paths of invite links, which are followed later: the first open screen shows. */
export default function UnknownRoute() {
  const [first] = useNavigation().getState()?.routeNames ?? [];
  return <Redirect href={(first === "(tabs)" ? "/" : `/${first}`) as Href} />;
}
