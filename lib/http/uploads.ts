import { createCounter } from "@/lib/store/observable";

/** The uploads of this phone's nights and profile: after each, what the server tells of them is out of date. */
export const uploads = createCounter();
