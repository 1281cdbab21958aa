/** Decodes bytes with an encoding such as "shift_jis". Fails for an unknown one. */
export type DecodeBytes = (bytes: Uint8Array, charset: string) => Promise<string>;
