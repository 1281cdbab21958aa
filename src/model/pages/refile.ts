import type { Millis, NoteData } from '@/model/records';
import { folderPatch, pagesInFolder, renameIn } from './folders';

/** Moves all pages of a folder to another one. With an empty name, they are only removed from their folder. */
export function refile(data: NoteData, from: string, to: string, updatedAt: Millis): NoteData {
  const moved = pagesInFolder(Object.values(data.pages), from).map((page) => {
    const folders = folderPatch(renameIn(page, from, to));
    return [page.id, { ...page, ...folders, updatedAt }] as const;
  });
  if (moved.length === 0) return data;
  return { ...data, pages: { ...data.pages, ...Object.fromEntries(moved) } };
}
