import { moveAsync } from 'expo-file-system/legacy';

type Place = { readonly uri: string };

/**
 * Moves a file to where another may stand, in one step. The newer `File.move` first deletes the other
 * one: ended in between, the application would have neither under that name.
 */
export const replaceFile = (file: Place, target: Place): Promise<void> =>
  moveAsync({ from: file.uri, to: target.uri });
