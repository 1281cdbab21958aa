import { router } from 'expo-router';
import { memo } from 'react';
import { Text, View } from 'react-native';
import { EmptyState } from '@/brand/EmptyState';
import { EndLine } from '@/brand/EndLine';
import { cutText } from '@/model/text/wholeCharacters';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { useAnnounced } from '@/ui/useAnnounced';
import { leaveSearch } from './leftSearches';
import { NoteHitRow } from './NoteHitRow';
import { openNote, openPage } from './openHit';
import { PageHitRow } from './PageHitRow';
import { type FilterId, SEARCH_FILTERS } from './searchFilters';
import { useLeaveForTab } from './useLeaveForTab';
import type { Found } from './useSearch';

type HitsProps = {
  found: Found;
  /** How many hits to render. */
  limit: number;
  query: string;
  filter: FilterId;
};

/** What was found: the pages, then the notes. */
export const Hits = memo(function Hits({ found, limit, query, filter }: HitsProps) {
  const styles = themed(useTheme());
  const today = useTodayKey();
  const leaveForTab = useLeaveForTab({ query, filter });
  // Keeps the search in the route: after many more screens, this one remounts on the way back.
  const open = (lead: () => void) => {
    router.setParams({ left: leaveSearch({ query, filter }) });
    lead();
  };
  const pages = found.pages.slice(0, limit);
  const notes = found.notes.slice(0, limit - pages.length);
  const hasHits = found.pages.length + found.notes.length > 0;
  const isEnd = found.isAll && limit >= found.pages.length + found.notes.length;
  const named = inShort(query.trim());
  const nothing = hasHits ? null : nothingFound(named, filter);
  useAnnounced([found.count, nothing?.title].filter(Boolean).join('. '));
  return (
    <View style={styles.hits}>
      {found.count !== '' && <Text style={styles.count}>{found.count}</Text>}
      {nothing && <EmptyState kind="search" {...nothing} />}
      {pages.map((hit, index) => (
        <PageHitRow
          key={hit.page.id}
          hit={hit}
          index={index}
          onOpen={() => open(() => openPage(hit, found.query))}
        />
      ))}
      {pages.length > 0 && notes.length > 0 && <View style={styles.rule} />}
      {notes.map((hit, index) => (
        <NoteHitRow
          key={hit.block.id}
          hit={hit}
          index={pages.length + index}
          today={today}
          onOpen={() => open(() => openNote(hit.block, found.query, today, leaveForTab))}
        />
      ))}
      {hasHits && isEnd && named && <EndLine top={8} text={`That’s everything for “${named}”`} />}
    </View>
  );
});

const LONGEST_NAME = 80;

/** Cuts a long query, such as a pasted page, before it is repeated in a message. */
const inShort = (query: string) =>
  query.length > LONGEST_NAME ? `${cutText(query, LONGEST_NAME)}…` : query;

function nothingFound(named: string, filter: FilterId) {
  if (named) {
    return { title: `Nothing matches “${named}”`, line: 'Try fewer words, or a title.' };
  }
  const kind = SEARCH_FILTERS.find(({ id }) => id === filter)?.label.toLowerCase();
  return { title: `No ${kind} yet`, line: 'Notes with them show up here.' };
}

const themed = makeStyles(({ brand, colors }) => ({
  hits: { gap: 24, marginTop: 20 },
  count: { ...brand.address, color: colors.secondary },
  rule: { height: 1, backgroundColor: colors.divider },
}));
