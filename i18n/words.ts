/** The words of one area in another language: the English keys, each at most once. Only English has forms for one. */
export type Translation<English> = { readonly [Key in Exclude<keyof English, `${string}_one`>]: string };

export type Table = Readonly<Partial<Record<string, string>>>;

/** The words of one language, by area. */
export type Areas = Readonly<Record<string, Table>>;
