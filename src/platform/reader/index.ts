import { requireOptionalNativeModule } from 'expo';
import type { GroupLines, LineGroup, Reader } from './types';

type VellumaryReader = Omit<Reader, 'isScanAvailable'> & {
  isScanAvailable(): boolean | Promise<boolean>;
  modelAvailable?(): boolean | Promise<boolean>;
  groupLines?(lines: readonly string[]): Promise<readonly LineGroup[] | null>;
};

/** Part of the application only where it was built in. */
const system = requireOptionalNativeModule<VellumaryReader>('VellumaryReader');

function present(): VellumaryReader {
  if (!system) throw new Error('Reading files needs the latest version of Vellumary.');
  return system;
}

export const reader: Reader = {
  pdfText: async (address) => present().pdfText(address),
  recognizeText: async (address) => present().recognizeText(address),
  isScanAvailable: async () => {
    try {
      return (await system?.isScanAvailable()) ?? false;
    } catch {
      return false;
    }
  },
  scanDocument: async () => present().scanDocument(),
};

export const groupLinesOnDevice: GroupLines = async (lines) => {
  try {
    return ((await system?.modelAvailable?.()) && (await system?.groupLines?.(lines))) || null;
  } catch {
    return null;
  }
};
