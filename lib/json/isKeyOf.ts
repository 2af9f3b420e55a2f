/** Whether a table has a row for a word from outside. Looked up, "constructor" would find what every object inherits. */
export function isKeyOf<T extends object>(table: T, word: string | null | undefined): word is keyof T & string {
  return typeof word === "string" && Object.prototype.hasOwnProperty.call(table, word);
}
