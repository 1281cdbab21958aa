import type { Millis, NoteData } from '@/model/records';
import { folderPatch, pagesInFolder, renameIn } from './folders';

/** Puts every page of one folder into another, or only takes them out when that has no name. */
export function refile(data: NoteData, from: string, to: string, updatedAt: Millis): NoteData {
  const moved = pagesInFolder(Object.values(data.pages), from).map((page) => {
    const folders = folderPatch(renameIn(page, from, to));
    return [page.id, { ...page, ...folders, updatedAt }] as const;
  });
  if (moved.length === 0) return data;
  return { ...data, pages: { ...data.pages, ...Object.fromEntries(moved) } };
}
