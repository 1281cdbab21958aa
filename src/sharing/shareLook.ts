import type { ShareInfo } from '@/model/records';
import { capitalise } from '@/model/text/capitalise';

/** The colour of everything about sharing. */
export const SHARE_PURPLE = '#7C3AED';

/** The colours of shared notes and pages. */
export const SHARE_TONE = {
  light: {
    full: SHARE_PURPLE,
    text: '#6D28D9',
    tint: 'rgba(124,58,237,0.06)',
    border: 'rgba(124,58,237,0.30)',
  },
  dark: {
    full: SHARE_PURPLE,
    text: '#C4B5FD',
    tint: 'rgba(196,181,253,0.09)',
    border: 'rgba(196,181,253,0.30)',
  },
} as const;

/**
 * The line above a shared note. Members without a name count, too.
 *
 *     shareLabel({ mine: true, with: ['Anna Berg', 'Tom'], … }) // 'SHARED WITH ANNA +1'
 */
export function shareLabel({ mine, from, with: members }: ShareInfo): string {
  if (!mine) return `FROM ${firstName(from ?? '') || 'a friend'}`.toUpperCase();
  const first = members.map(firstName).find(Boolean);
  if (!first) return 'SHARED';
  const more = members.length > 1 ? ` +${members.length - 1}` : '';
  return `SHARED WITH ${first}${more}`.toUpperCase();
}

/** Tells who else has a shared note or page: 'with Anna, Tom' or 'from Anna'. Empty if nobody has joined. */
export function whoShares({ mine, from, with: members }: ShareInfo): string {
  if (!mine) return `from ${firstName(from ?? '') || 'a friend'}`;
  return members.length > 0 ? `with ${members.map(firstName).join(', ')}` : '';
}

/**
 * A person's first name, from their full name or mail address.
 *
 *     firstName('anna.berg@example.org') // 'Anna'
 */
export function firstName(nameOrAddress: string): string {
  const name = nameOrAddress.trim();
  const [first = ''] = name.split(name.includes('@') ? /[@._+-]/ : /\s/);
  return capitalise(first);
}
