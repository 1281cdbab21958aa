import { characterEnd } from '@/model/text/wholeCharacters';

/**
 * The letter shown in place of a person's picture.
 *
 *     profileInitial('', 'zoe@example.com') // 'Z'
 */
export function profileInitial(name: string, email: string): string {
  const known = name.trim() || email.trim();
  return known.slice(0, characterEnd(known, 1)).toUpperCase();
}
