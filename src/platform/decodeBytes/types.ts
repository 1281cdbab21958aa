/** The text that bytes are in an encoding, such as "shift_jis". Fails where nobody knows that. */
export type DecodeBytes = (bytes: Uint8Array, charset: string) => Promise<string>;
