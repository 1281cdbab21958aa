import type { KindFilter } from '@/model/search/matchesFilter';

/** What can be searched, in the order of its chips. */
export const SEARCH_FILTERS = [
  { id: 'all', label: 'All' },
  { id: 'notes', label: 'Notes' },
  { id: 'pages', label: 'Pages' },
  { id: 'checklists', label: 'Checklists' },
  { id: 'links', label: 'Links' },
  { id: 'photos', label: 'Photos' },
  { id: 'saved', label: 'Saved' },
  { id: 'pinned', label: 'Pinned' },
] as const;

type SearchFilter = (typeof SEARCH_FILTERS)[number];
export type FilterId = SearchFilter['id'];

/** The filters that stand for a kind of notes. */
export const KIND_FILTERS: readonly KindFilter[] = [
  'checklists',
  'links',
  'photos',
  'saved',
  'pinned',
];
