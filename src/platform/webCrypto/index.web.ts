import type { PolyfillWebCrypto } from './types';

export const polyfillWebCrypto: PolyfillWebCrypto = () => {};
