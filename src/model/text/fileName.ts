import { cutText } from './wholeCharacters';

const LONGEST = 60;

/**
 * Converts a title into a file name that all systems allow.
 *
 *     fileName('Trip: 5/6 May', 'Note') // 'Trip 5 6 May'
 */
export function fileName(title: string, untitled: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: a file's name may hold none.
  const plain = title.replace(/[\\/:*?"<>|\u0000-\u001f\s]+/g, ' ').replace(/^[ .]+/, '');
  return cutText(plain, LONGEST).replace(/[ .]+$/, '') || untitled;
}
