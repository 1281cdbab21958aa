import { newId } from '@/model/newId';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { layoutSegment, reuseSegment } from '@/model/notes/reuse';
import { own } from '@/model/own';
import type { Millis, NoteData, NoteTemplate, Preset, Segment } from '@/model/records';
import { insertPageBlocks, makeReusedBlock, pageBlocks } from './pages';

/** A template takes over the words, or only the structure, ready to be filled in. */
export type PresetMode = 'content' | 'layout';

/** A template of the page under the given name, or under the page's when none is given. */
export function presetFromPage(
  data: NoteData,
  pageId: string,
  name?: string,
  mode: PresetMode = 'content',
): Preset | null {
  const page = own(data.pages, pageId);
  if (!page) return null;
  const copySegment = mode === 'layout' ? layoutSegment : copyContent;
  const blocks = pageBlocks(data, pageId)
    .filter((block) => !blockIsEmpty(block))
    .map(
      ({ title, segments }): NoteTemplate => ({
        title,
        segments: segments.flatMap((segment) => copySegment(segment) ?? []),
      }),
    )
    .filter(({ title, segments }) => segments.length > 0 || title.trim() !== '');
  return { id: newId(), name: (name ?? page.title).trim() || 'My template', blocks };
}

const copyContent = (segment: Segment): Segment => reuseSegment(segment, 'preset');

/** Appends a new note for each of the template's. */
export function applyPreset(
  data: NoteData,
  pageId: string,
  templates: readonly NoteTemplate[],
  createdAt: Millis,
): NoteData {
  const blocks = templates.map(({ title, segments }) =>
    makeReusedBlock(title, segments, createdAt),
  );
  return insertPageBlocks(data, pageId, blocks, undefined, createdAt);
}
