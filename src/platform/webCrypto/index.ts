import { type CryptoDigestAlgorithm, digest, getRandomValues, randomUUID } from 'expo-crypto';
import type { PolyfillWebCrypto } from './types';

// Hermes has no `crypto`.
export const polyfillWebCrypto: PolyfillWebCrypto = () => {
  if (globalThis.crypto?.subtle) return;
  const subtle = {
    digest: (name: string, data: BufferSource) => digest(name as CryptoDigestAlgorithm, data),
  };
  Object.assign(globalThis, { crypto: { getRandomValues, randomUUID, subtle } });
};
