import { ctr } from '@noble/ciphers/aes.js';
import { bytesToHex, hexToBytes } from '@noble/ciphers/utils.js';
import { fnv1a } from '@/model/text/hashOf';

const FORMAT = 'v1';
const SEALED = /^v1\.([0-9a-f]{32})\.((?:[0-9a-f]{2})+)$/;
const CHECK_LENGTH = 8;

/**
 * Encrypts a text with a key of 32 bytes. Each call needs a new random `counter` of 16 bytes: two texts encrypted with
 * the same key and counter can be read without the key.
 */
export function seal(keyHex: string, counter: Uint8Array, value: string): string {
  const plain = new TextEncoder().encode(checkOf(value) + value);
  const cipher = ctr(hexToBytes(keyHex), counter).encrypt(plain);
  return [FORMAT, bytesToHex(counter), bytesToHex(cipher)].join('.');
}

/** Decrypts a text. Null if the key is wrong or the text was changed. */
export function openSealed(keyHex: string, sealed: string): string | null {
  const [, counter, cipher] = SEALED.exec(sealed) ?? [];
  if (!counter || !cipher) return null;
  try {
    const plain = ctr(hexToBytes(keyHex), hexToBytes(counter)).decrypt(hexToBytes(cipher));
    const text = new TextDecoder().decode(plain);
    const value = text.slice(CHECK_LENGTH);
    return text.slice(0, CHECK_LENGTH) === checkOf(value) ? value : null;
  } catch {
    return null;
  }
}

const checkOf = (value: string): string => fnv1a(value).toString(16).padStart(CHECK_LENGTH, '0');
