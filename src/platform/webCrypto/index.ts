import { type CryptoDigestAlgorithm, digest, getRandomValues, randomUUID } from 'expo-crypto';
import type { BringWebCrypto } from './types';

// Hermes has none.
export const bringWebCrypto: BringWebCrypto = () => {
  if (globalThis.crypto?.subtle) return;
  const subtle = {
    digest: (name: string, data: BufferSource) => digest(name as CryptoDigestAlgorithm, data),
  };
  Object.assign(globalThis, { crypto: { getRandomValues, randomUUID, subtle } });
};
