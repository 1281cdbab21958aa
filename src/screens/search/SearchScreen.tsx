import { router, useLocalSearchParams } from 'expo-router';
import { type ComponentRef, useDeferredValue, useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { finishEdit } from '@/editor/edits/editSession';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { ScrollColumn } from '@/ui/scroll/ScrollColumn';
import { useBatches } from '@/ui/scroll/useBatches';
import { SearchField } from '@/ui/text/SearchField';
import { WayBack } from '../WayBack';
import { FilterChips } from './FilterChips';
import { goOnIn } from './goOnIn';
import { Hits } from './Hits';
import { searchLeft } from './leftSearches';
import { remember } from './openHit';
import { RecentSearches } from './RecentSearches';
import type { FilterId } from './searchFilters';
import type { SearchParams } from './useLeaveForTab';
import { useSearch } from './useSearch';

/** More than a screen holds. */
const FIRST = 12;
const STEP = 20;

/** Finds any note or page while its words are typed. */
export function SearchScreen() {
  const styles = themed(useTheme());
  const before = searchLeft(useLocalSearchParams<SearchParams>().left);
  const [typed, setTyped] = useState(before?.query ?? '');
  const [filter, setFilter] = useState<FilterId>(before?.filter ?? 'all');
  // Letters show at once, and the results follow as soon as they are found.
  const query = useDeferredValue(typed);
  const found = useSearch(query, filter);
  const total = found.pages.length + found.notes.length;
  const hits = useRef<ComponentRef<typeof View>>(null);
  const { limit, ...scroll } = useBatches(total, FIRST, STEP, true, [filter, query].join());
  // The search field takes the keyboard from an open note. The keyboard stays, so nothing else ends the edit.
  useEffect(finishEdit, []);
  return (
    <>
      <WayBack to="Search" />
      <ScrollColumn {...scroll}>
        <View style={styles.tools}>
          <SearchField
            autoFocus={!before}
            label="Search Vellumary"
            text={typed}
            onChangeText={setTyped}
            onKeyPress={({ nativeEvent: { key } }) => {
              // The first Escape empties the field by itself.
              if (key === 'Escape' && typed === '' && router.canGoBack()) router.back();
            }}
            onSubmitEditing={() => {
              remember(typed);
              goOnIn(hits.current);
            }}
          />
          <FilterChips chosen={filter} onChoose={setFilter} />
        </View>
        {found.searching ? (
          <View ref={hits}>
            <Hits found={found} limit={limit} query={query} filter={filter} />
          </View>
        ) : (
          <>
            <RecentSearches onChoose={setTyped} />
            <Text style={styles.hint}>Titles, words, times, amounts and places.</Text>
          </>
        )}
      </ScrollColumn>
    </>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  tools: { gap: 12 },
  hint: { ...brand.secondary, marginTop: 32, color: colors.secondary, textAlign: 'center' },
}));
