import { bytesToHex } from '@noble/ciphers/utils.js';
import type { KeyValue } from '@/platform/keyValue/types';
import type { Secrets } from '@/platform/secrets/types';
import { openSealed, seal } from './sealing';

const KEY_BYTES = 32;
const COUNTER_BYTES = 16;

const random = (count: number) => crypto.getRandomValues(new Uint8Array(count));

const sealedName = (name: string) => `sealed:${name}`;
const secretName = (name: string) => `seal.${name.replace(/[^A-Za-z0-9._-]/g, '_')}`;

/** Stores texts encrypted. Only their keys are in the phone's secure storage, which has no room for long values. */
export function createSealedStorage(keyValue: KeyValue, secrets: Secrets) {
  /** Null also if the secure storage can't be read, such as after a restore on another phone. */
  const readKey = (name: string) => secrets.get(secretName(name)).catch(() => null);

  async function getItem(name: string): Promise<string | null> {
    const sealed = await keyValue.get(sealedName(name));
    if (sealed !== null) {
      const key = await readKey(name);
      return key === null ? null : openSealed(key, sealed);
    }
    // Earlier versions stored the text unencrypted.
    const plain = await keyValue.get(name);
    if (plain === null) return null;
    await setItem(name, plain);
    await keyValue.remove([name]);
    return plain;
  }

  async function setItem(name: string, value: string): Promise<void> {
    let key = await readKey(name);
    if (key === null) {
      key = bytesToHex(random(KEY_BYTES));
      await secrets.set(secretName(name), key);
    }
    await keyValue.set(sealedName(name), seal(key, random(COUNTER_BYTES), value));
  }

  async function removeItem(name: string): Promise<void> {
    await keyValue.remove([sealedName(name), name]);
    await secrets.remove(secretName(name)).catch(() => {});
  }

  return { getItem, setItem, removeItem };
}
