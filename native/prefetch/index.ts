import type { Prefetch } from "./types";

export const prefetch: Prefetch | null = null;
