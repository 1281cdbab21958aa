import { capitalise } from '@/model/text/capitalise';

/**
 * A text with spoken words at its end. They begin a sentence where one has ended.
 *
 *     appendSpoken('Done.', 'next step') // 'Done. Next step'
 */
export function appendSpoken(existing: string, spoken: string): string {
  const words = spoken.trim().replace(/\s+/g, ' ');
  if (!words) return existing;
  const base = existing.trimEnd();
  if (!base) return capitalise(words);
  if (/[.!?]$/.test(base)) return `${base} ${capitalise(words)}`;
  return existing.endsWith('\n') ? existing + words : `${base} ${words}`;
}
