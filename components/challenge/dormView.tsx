import { MyDormCard } from "@/components/dorm/myDormCard";
import { Appear } from "@/ui/appear";

export function DormView() {
  return (
    <Appear>
      <MyDormCard />
    </Appear>
  );
}
