import { characterEnd } from '@/model/text/wholeCharacters';

/**
 * Stands for somebody without a picture.
 *
 *     profileInitial('', 'zoe@example.com') // 'Z'
 */
export function profileInitial(name: string, email: string): string {
  const known = name.trim() || email.trim();
  return known.slice(0, characterEnd(known, 1)).toUpperCase();
}
