import { perRecord } from '@/model/perRecord';
import type { Block, SegmentKind } from '@/model/records';
import { segmentStrings } from './noteText';

/** What a search can be narrowed to. */
export type KindFilter = 'checklists' | 'links' | 'photos' | 'saved' | 'pinned';

const WEB_ADDRESS_RE = /(?:https?:\/\/|www\.)\S/i;

const hasKind = ({ segments }: Block, kind: SegmentKind) =>
  segments.some(({ type }) => type === kind);

const hasAddress = perRecord(({ segments }: Block) =>
  segments.some((segment) => segmentStrings(segment).some((text) => WEB_ADDRESS_RE.test(text))),
);

const TESTS: Readonly<Record<KindFilter, (block: Block) => boolean>> = {
  checklists: (block) => hasKind(block, 'checklist'),
  links: (block) => hasKind(block, 'link') || hasAddress(block),
  photos: (block) => hasKind(block, 'photo'),
  saved: ({ saved }) => saved,
  pinned: ({ pinned }) => pinned === true,
};

/** Whether the note passes the filter. None passes an unknown one. */
export const matchesFilter = (block: Block, filter: string): boolean =>
  Object.hasOwn(TESTS, filter) && TESTS[filter as KindFilter](block);
