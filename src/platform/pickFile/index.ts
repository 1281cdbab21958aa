import { File } from 'expo-file-system';
import type { PickTextFile } from './types';

export const pickTextFile: PickTextFile = async () => {
  const picked = await File.pickFileAsync();
  return picked.canceled ? null : picked.result.text();
};
