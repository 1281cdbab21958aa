import { moveAsync } from 'expo-file-system/legacy';

type Place = { readonly uri: string };

/**
 * Moves a file and replaces the target in one step. The newer `File.move` deletes the target first. If the
 * application ended in between, there would be no file of that name.
 */
export const replaceFile = (file: Place, target: Place): Promise<void> =>
  moveAsync({ from: file.uri, to: target.uri });
