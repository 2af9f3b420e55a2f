import { PlainStack } from "@/components/app/plainStack";

export default function AnnouncementsLayout() {
  return <PlainStack animation="slide_from_right" />;
}
