import { Redirect } from "expo-router";

export default function RewardsRoute() {
  return <Redirect href={{ pathname: "/challenge", params: { view: "classic" } }} />;
}
