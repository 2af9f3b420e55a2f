/** Hides the focus ring of containers that are focused by code. The browser's `auto` outline ignores a width of 0. */
export const noFocusRing = { outlineStyle: "solid", outlineWidth: 0 } as const;
