import type { DecodeBytes } from './types';

export const decodeBytes: DecodeBytes = async (bytes, charset) =>
  new TextDecoder(charset).decode(bytes);
