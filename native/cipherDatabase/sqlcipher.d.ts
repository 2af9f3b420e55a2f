// The package's own declarations name a file that it doesn't ship, and lack `init`.
declare module "@7mind.io/sqlcipher-wasm" {
  type SqlCipher = import("./wasmDatabase").SqlCipher;

  /** In the browser's build. */
  export function init(): Promise<SqlCipher>;
  /** In Node's. */
  export function initSQLite(): Promise<SqlCipher>;
}
