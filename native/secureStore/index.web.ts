import { loadKey, loadOrMakeKey } from "./browserKey";
import type { SecureStore } from "./types";

const IV_BYTES = 12;

/**
 * The browser keeps the texts encrypted beside the plain ones, under a key that no script can read out.
 * Local storage tells the app's other tabs about every change.
 */
export const secureStore: SecureStore = {
  async getItem(name) {
    const stored = localStorage.getItem(name);
    if (stored === null) return null;
    const key = await loadKey();
    // Whoever cleared the key has made the text unreadable for good: there is nothing to wait for.
    if (!key) return null;
    const bytes = fromBase64(stored);
    try {
      const iv = bytes.slice(0, IV_BYTES);
      return new TextDecoder().decode(await crypto.subtle.decrypt({ name: "AES-GCM", iv }, key, bytes.slice(IV_BYTES)));
    } catch {
      return null;
    }
  },
  async setItem(name, value) {
    const key = await loadOrMakeKey();
    const iv = crypto.getRandomValues(new Uint8Array(IV_BYTES));
    const secret = await crypto.subtle.encrypt({ name: "AES-GCM", iv }, key, new TextEncoder().encode(value));
    localStorage.setItem(name, toBase64([...iv, ...new Uint8Array(secret)]));
  },
  async deleteItem(name) {
    localStorage.removeItem(name);
  },
};

function toBase64(bytes: readonly number[]): string {
  return btoa(bytes.map((byte) => String.fromCharCode(byte)).join(""));
}

function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  try {
    return Uint8Array.from(atob(text), (char) => char.charCodeAt(0));
  } catch {
    return new Uint8Array();
  }
}
