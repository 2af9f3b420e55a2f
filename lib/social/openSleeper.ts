import { open } from "@/lib/app/navigation";

export const openSleeper = (id: string) => open({ pathname: "/sleeper/[id]", params: { id } });
