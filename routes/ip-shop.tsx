import { Redirect } from "expo-router";

export default function IpShopRoute() {
  return <Redirect href={{ pathname: "/companion", params: { tab: "shop" } }} />;
}
