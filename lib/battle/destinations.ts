import { open } from "@/lib/app/navigation";

export const openBattle = (id: string) => open({ pathname: "/battle/[id]", params: { id } });

export const openBox = () => open({ pathname: "/companion", params: { tab: "box" } });
