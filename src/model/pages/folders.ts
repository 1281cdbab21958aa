import { own } from '@/model/own';
import type { FolderLook, Page } from '@/model/records';
import { compareNames } from '@/model/text/compareText';
import { cutText } from '@/model/text/wholeCharacters';

// A folder is no record of its own: it is there as long as a page names it.

export const FOLDER_NAME_MAX = 40;

export type Folder = { readonly name: string; readonly count: number };
export type FolderLooks = Readonly<Record<string, FolderLook>>;

type FolderFields = Pick<Page, 'folder' | 'folders'>;

/**
 * The name as a folder bears it. An empty one names no folder.
 *
 *     folderName('  Road \n trips ') // 'Road trips'
 */
export function folderName(text: string): string {
  return cutText(text.replace(/\s+/g, ' ').trim(), FOLDER_NAME_MAX).trimEnd();
}

/** Two names are the same folder when their keys are equal; looks are kept under the key. */
export const folderKey = (name: string) => folderName(name).toLowerCase();

/** Cleaned names without the empty ones and without repeats. */
function cleanNames(names: readonly string[]): string[] {
  const byKey = new Map<string, string>();
  for (const name of names.map(folderName)) {
    const key = name.toLowerCase();
    if (name && !byKey.has(key)) byKey.set(key, name);
  }
  return [...byKey.values()];
}

/** The names of the page's folders. Pages from before a page could be in several have one. */
export function pageFolders(page: FolderFields): string[] {
  return cleanNames(page.folders ?? (page.folder ? [page.folder] : []));
}

/** The fields to write to a page so that it is in these folders and no others. */
export function folderPatch(names: readonly string[]): FolderFields {
  const folders = cleanNames(names);
  return { folder: folders[0], folders: folders.length > 0 ? folders : undefined };
}

export function inFolder(page: FolderFields, name: string): boolean {
  const key = folderKey(name);
  return pageFolders(page).some((folder) => folderKey(folder) === key);
}

/** The page's folders with this one added, or taken out when the page is in it. */
export function toggleFolder(page: FolderFields, name: string): string[] {
  const folders = pageFolders(page);
  const key = folderKey(name);
  const others = folders.filter((folder) => folderKey(folder) !== key);
  return others.length < folders.length ? others : [...folders, folderName(name)];
}

/** The page's folders after one of them got a new name; an empty one takes the page out of it. */
export function renameIn(page: FolderFields, from: string, to: string): string[] {
  const key = folderKey(from);
  return pageFolders(page)
    .map((folder) => (folderKey(folder) === key ? folderName(to) : folder))
    .filter((folder) => folder !== '');
}

/** Every folder in use with the number of its pages, by name. */
export function folderList(pages: readonly FolderFields[]): Folder[] {
  const byKey = new Map<string, Folder>();
  for (const name of pages.flatMap(pageFolders)) {
    const key = folderKey(name);
    const met = byKey.get(key);
    byKey.set(key, { name: met?.name ?? name, count: (met?.count ?? 0) + 1 });
  }
  return [...byKey.values()].sort((a, b) => compareNames(a.name, b.name));
}

export const pagesInFolder = <P extends FolderFields>(pages: readonly P[], name: string): P[] =>
  pages.filter((page) => inFolder(page, name));

export const loosePages = <P extends FolderFields>(pages: readonly P[]): P[] =>
  pages.filter((page) => pageFolders(page).length === 0);

const NO_LOOK: FolderLook = {};

export const folderLook = (looks: FolderLooks | undefined, name: string): FolderLook =>
  (looks && own(looks, folderKey(name))) ?? NO_LOOK;

/** The looks with that of one folder replaced. One without anything set isn't kept. */
export function withLook(looks: FolderLooks, name: string, look: FolderLook): FolderLooks {
  const { [folderKey(name)]: _, ...others } = looks;
  const set = Object.entries(look).filter(([, value]) => value);
  return set.length > 0 ? { ...others, [folderKey(name)]: Object.fromEntries(set) } : others;
}

/** The looks after a folder got a new name. An empty new name drops its look. */
export function moveLook(looks: FolderLooks, from: string, to: string): FolderLooks {
  const fromKey = folderKey(from);
  const toKey = folderKey(to);
  const look = own(looks, fromKey);
  if (!look || fromKey === toKey) return looks;
  const { [fromKey]: _, ...others } = looks;
  return toKey ? { ...others, [toKey]: look } : others;
}
