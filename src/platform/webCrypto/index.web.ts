import type { BringWebCrypto } from './types';

export const bringWebCrypto: BringWebCrypto = () => {};
