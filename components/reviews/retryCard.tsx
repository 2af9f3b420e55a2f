import { Card } from "@/ui/glass";
import { LoadFailed } from "@/ui/loadState";

export function RetryCard({ message, onRetry }: { message: string; onRetry: () => void }) {
  return (
    <Card>
      <LoadFailed message={message} onRetry={onRetry} compact />
    </Card>
  );
}
