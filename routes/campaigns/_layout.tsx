import { PlainStack } from "@/components/app/plainStack";

export default function CampaignsLayout() {
  return <PlainStack animation="slide_from_right" />;
}
