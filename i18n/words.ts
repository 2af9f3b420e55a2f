/** The words of one area in another language: the English keys, each at most once. */
export type Translation<English> = { readonly [Key in keyof English]: string };
