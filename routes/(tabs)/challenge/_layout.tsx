import { PlainStack } from "@/components/app/plainStack";

export default function ChallengeStack() {
  return <PlainStack animation="slide_from_right" />;
}
