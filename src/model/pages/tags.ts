import type { Page } from '@/model/records';
import { compareNames } from '@/model/text/compareText';
import { cutText } from '@/model/text/wholeCharacters';

// A tag keeps the letters it was typed with, and is the same in any case.

const TAG_MAX = 24;
const NO_TAGS: readonly string[] = [];

export type TagInUse = { readonly tag: string; readonly count: number };

/**
 * A typed tag as a page bears it, empty when nothing is left of it.
 *
 *     normalizeTag('  ##Road   trip ') // 'Road trip'
 */
export function normalizeTag(text: string): string {
  const words = text.trim().replace(/^#+/, '').replace(/\s+/g, ' ').trim();
  return cutText(words, TAG_MAX).trimEnd();
}

export const isSameTag = (a: string, b: string) => a.toLowerCase() === b.toLowerCase();

const hasTag = (tags: readonly string[], tag: string) =>
  tags.some((other) => isSameTag(other, tag));

/** Every tag on these pages with the number of times it is there, by name. */
export function allTags(pages: readonly Pick<Page, 'tags'>[]): TagInUse[] {
  const byKey = new Map<string, TagInUse>();
  for (const tag of pages.flatMap(({ tags = NO_TAGS }) => tags)) {
    const key = tag.toLowerCase();
    const met = byKey.get(key);
    byKey.set(key, { tag: met?.tag ?? tag, count: (met?.count ?? 0) + 1 });
  }
  return [...byKey.values()].sort((a, b) => compareNames(a.tag, b.tag));
}

export function pagesTagged<P extends Pick<Page, 'tags'>>(
  pages: readonly P[],
  tag: string | undefined,
): readonly P[] {
  return tag ? pages.filter(({ tags = NO_TAGS }) => hasTag(tags, tag)) : pages;
}

/** The list with a typed tag at its end, or the list itself when that adds nothing. */
export function withTag(tags: readonly string[] = NO_TAGS, text: string): readonly string[] {
  const tag = normalizeTag(text);
  return tag && !hasTag(tags, tag) ? [...tags, tag] : tags;
}

export const withoutTag = (tags: readonly string[] = NO_TAGS, tag: string): readonly string[] =>
  tags.filter((other) => !isSameTag(other, tag));
