import { router } from 'expo-router';
import { openToggle } from '@/editor/segments/toggle/useToggleOpen';
import { own } from '@/model/own';
import type { Block, DayKey } from '@/model/records';
import { rangesFor } from '@/model/search/excerpt';
import { rememberSearch } from '@/model/search/rememberSearch';
import type { PageHit } from '@/model/search/searchPages';
import { fold, searchWords } from '@/model/text/fold';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import type { LeaveForTab } from './useLeaveForTab';

/** Adds the query to the recent searches. */
export function remember(query: string): void {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ recentSearches: rememberSearch(settings.recentSearches, query) });
}

/** Opens the place where the note stands, scrolled to the words that were searched for. */
export function openNote(
  block: Block,
  query: string,
  today: DayKey,
  leaveForTab: LeaveForTab,
): void {
  const { id, dayKey, standalone } = block;
  remember(query);
  markSoughtWords(block, query);
  if (standalone) leaveForTab('/saved');
  else if (dayKey === today) leaveForTab('/');
  else router.push({ pathname: '/day/[date]', params: { date: dayKey, block: id } });
}

export function openPage({ page, blockId = '' }: PageHit, query: string): void {
  remember(query);
  // When the title has all the words, the page itself was searched for, and opens at its top.
  const title = fold(page.title);
  const isNamed = searchWords(query).every((word) => title.includes(word));
  const block = isNamed ? undefined : own(useNotes.getState().data.blocks, blockId);
  if (block) markSoughtWords(block, query);
  router.push({ pathname: '/page/[id]', params: { id: page.id, block: block?.id ?? '' } });
}

function markSoughtWords({ id, segments }: Block, query: string): void {
  const words = searchWords(query);
  for (const segment of segments) {
    if (segment.type === 'toggle' && rangesFor(segment.text, words).length > 0) {
      openToggle(segment.id);
    }
  }
  useUI.setState({ sought: { blockId: id, query } });
}
