import { goDayUrl, goPageUrl } from '@/model/arrivals/appLinks';
import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { valuesOf } from '@/model/layeredMap';
import { blockPlainText } from '@/model/notes/plainText';
import type { OpenNotes } from '@/model/pages/openNotes';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { Block, Page } from '@/model/records';
import type { Settings } from '@/model/settings';
import { visibleText } from '@/model/text/inlineMarks';
import { isWritten } from '@/model/text/isWritten';
import { cutText } from '@/model/text/wholeCharacters';
import { hideOutside } from '@/surfaces/covers/covers';
import type { SearchItem } from './modules';

const MAX_TEXT = 4000;
const MAX_TITLE = 80;

const shown = (text: string) => visibleText(text).trim();
const pageName = ({ title }: Pick<Page, 'title'>) => title.trim() || UNTITLED_PAGE;

/** Everything that the system's search can find. A locked page has only its title. */
export const spotlightItems = (data: OpenNotes): readonly SearchItem[] => [
  ...Object.values(data.pages).map((page) => pageItem(data, page)),
  ...valuesOf(data.blocks).flatMap((block) => noteItem(block) ?? []),
];

function pageItem(data: OpenNotes, page: Page): SearchItem {
  const link = goPageUrl(page.id);
  const texts = [
    page.subtitle,
    ...pageBlocks(data, page.id).flatMap((block) => [shown(block.title), blockPlainText(block)]),
  ];
  const text = cutText(texts.filter(isWritten).join('\n'), MAX_TEXT);
  return { id: link, title: pageName(page), text, link, kind: 'page' };
}

const noteItem = perRecord((block: Block): SearchItem | null => {
  if (block.pageId || block.movedTo) return null;
  const text = cutText(blockPlainText(block).trim(), MAX_TEXT);
  const title = shown(block.title);
  const isNamed = title !== '' && title !== DEFAULT_TEXT_TITLE;
  if (!isNamed && text === '') return null;
  const link = goDayUrl(block.dayKey, block.id);
  const firstLine = cutText(text.split('\n', 1)[0] ?? '', MAX_TITLE);
  return { id: link, title: isNamed ? title : firstLine, text, link, kind: 'note' };
});

/** What the system's search has. `known` is false until everything was sent once. */
export type SpotlightState = {
  readonly sent: ReadonlyMap<string, string>;
  readonly known: boolean;
};

export const SPOTLIGHT_START: SpotlightState = { sent: new Map(), known: false };

export type SpotlightPlan = {
  readonly removeAll: boolean;
  readonly remove: readonly string[];
  readonly index: readonly SearchItem[];
  readonly next: SpotlightState;
};

/** What to send so that the system's search finds exactly these items. */
export function spotlightPlan(
  state: SpotlightState,
  items: readonly SearchItem[],
  hidden: boolean,
): SpotlightPlan {
  if (hidden) {
    const isEmpty = state.known && state.sent.size === 0;
    const next = isEmpty ? state : { sent: new Map(), known: true };
    return { removeAll: !isEmpty, remove: [], index: [], next };
  }
  const sent = new Map(items.map(({ id, title, text }) => [id, `${title}\0${text}`]));
  const next = { sent, known: true };
  if (!state.known) return { removeAll: true, remove: [], index: items, next };
  return {
    removeAll: false,
    remove: [...state.sent.keys()].filter((id) => !sent.has(id)),
    index: items.filter(({ id }) => sent.get(id) !== state.sent.get(id)),
    next,
  };
}

type OnScreen = {
  readonly pageId?: string;
  readonly title: string;
  readonly pageLocked: boolean;
  readonly open: boolean;
  readonly settings: Pick<Settings, 'lockRuvo' | 'lockHideOutside'>;
  readonly appLocked: boolean;
};

/** The page on screen, to continue on another device; null if that must not be told. */
export function handoffFor({ pageId, title, open, settings, ...lock }: OnScreen) {
  if (!pageId || !open || lock.pageLocked || lock.appLocked || hideOutside(settings)) return null;
  return { link: goPageUrl(pageId), title: pageName({ title }) };
}
