import type { AndroidDistribution } from "./types";

export const androidDistribution: AndroidDistribution | null = null;
