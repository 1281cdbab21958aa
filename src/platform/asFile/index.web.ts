import type { AsFile } from './types';

export const asFile: AsFile = async (bytes, _name, use) => {
  const address = URL.createObjectURL(new Blob([bytes as Uint8Array<ArrayBuffer>]));
  try {
    return await use(address);
  } finally {
    URL.revokeObjectURL(address);
  }
};
