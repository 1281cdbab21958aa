import { readsFromRight } from './readsFromRight';

/** In a line with one that is read from the right, each part keeps its own order, and its place. */
const apart = (part: string) => `\u2068${part}\u2069`;

/**
 * One line of several things, without those that are empty.
 *
 *     joinParts('Mon 2 Mar', '', 'in 4 days') // 'Mon 2 Mar · in 4 days'
 */
export function joinParts(...parts: readonly string[]): string {
  const written = parts.filter(Boolean);
  const isMixed = written.length > 1 && written.some(readsFromRight);
  return (isMixed ? written.map(apart) : written).join(' · ');
}
