import { Redirect } from "expo-router";

export default function IpBoxRoute() {
  return <Redirect href={{ pathname: "/companion", params: { tab: "box" } }} />;
}
