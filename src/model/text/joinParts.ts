import { readsFromRight } from './readsFromRight';

/** Isolates the direction of a part, so that one in Hebrew or Arabic doesn't reorder the others. */
const isolate = (part: string) => `\u2068${part}\u2069`;

/**
 * One line of several things, without those that are empty.
 *
 *     joinParts('Mon 2 Mar', '', 'in 4 days') // 'Mon 2 Mar · in 4 days'
 */
export function joinParts(...parts: readonly string[]): string {
  const written = parts.filter(Boolean);
  const isMixed = written.length > 1 && written.some(readsFromRight);
  return (isMixed ? written.map(isolate) : written).join(' · ');
}
