import { useApp } from "@/lib/night/app";
import { BuddyImage } from "@/ui/brand";
import { Card } from "@/ui/glass";
import { Empty } from "@/ui/loadState";

export function InboxEmpty({ message }: { message: string }) {
  const { buddyId } = useApp();
  return (
    <Card>
      <Empty art={<BuddyImage id={buddyId ?? "rudu"} size={96} />} message={message} />
    </Card>
  );
}
