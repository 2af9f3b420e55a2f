/**
 * The `count` of a text with several figures. Its form for one names them as labels ("nights: 1 · answers: 3"), so it
 * reads well as soon as any of them is 1.
 */
export const jointCount = (...figures: number[]): number => (figures.includes(1) ? 1 : 0);
