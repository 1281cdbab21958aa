/** Keeps bytes as a file for those who take only its address, and removes it when they are done. */
export type AsFile = <T>(
  bytes: Uint8Array,
  name: string,
  use: (address: string) => Promise<T>,
) => Promise<T>;
