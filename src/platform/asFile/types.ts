/** Writes bytes to a temporary file for functions that need an address, and deletes it after `use`. */
export type AsFile = <T>(
  bytes: Uint8Array,
  name: string,
  use: (address: string) => Promise<T>,
) => Promise<T>;
