/** For what takes the focus only to lead on from there. A browser's own ring shows at any width, hence the style. */
export const noFocusRing = { outlineStyle: "solid", outlineWidth: 0 } as const;
