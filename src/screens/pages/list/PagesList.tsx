import { memo, useMemo, useState } from 'react';
import { Text, View } from 'react-native';
import { EndLine } from '@/brand/EndLine';
import { pageSnippet } from '@/model/pages/pageFigures';
import { groupPagesByDate } from '@/model/pages/pageOrder';
import type { NoteData } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { dayKeyFor } from '@/model/time/dayKey';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { ComesIn } from '@/ui/motion/ComesIn';
import { LongColumn } from '@/ui/scroll/LongColumn';
import { ScrollColumn } from '@/ui/scroll/ScrollColumn';
import { useBatches } from '@/ui/scroll/useBatches';
import { useAnnounced } from '@/ui/useAnnounced';
import { DateGroups } from './DateGroups';
import { FolderGroup } from './FolderGroup';
import { ListHeader } from './ListGroup';
import { PageCard } from './PageCard';
import { PageSearch } from './PageSearch';
import { cardText, rowText } from './pageTexts';
import { SortMenu } from './SortMenu';
import { TagChips } from './TagChips';
import { usePagesList } from './usePagesList';

const FIRST = 12;
const STEP = 30;

type PagesListProps = {
  data: NoteData;
  now: Date;
  /** Whether the tab was ever opened. */
  shown: boolean;
};

/** All pages, to search, to narrow and to sort. */
export const PagesList = memo(function PagesList({ data, now, shown }: PagesListProps) {
  const styles = themed(useTheme());
  const today = dayKeyFor(now);

  const [query, setQuery] = useState('');
  const [chosenTag, setChosenTag] = useState<string>();
  const [pastOpen, setPastOpen] = useState(false);
  const list = usePagesList(data, query, chosenTag);
  const { pages, sort, searching, filed } = list;

  const byDate = sort === 'date' && !searching;
  const groups = useMemo(
    () => (byDate ? groupPagesByDate(pages, today) : null),
    [byDate, pages, today],
  );
  const folded = groups && !pastOpen ? groups.past.length : 0;
  const total = pages.length - folded;
  const { limit, ...scroll } = useBatches(
    total,
    FIRST,
    STEP,
    shown,
    [sort, list.tag, query].join(),
  );
  const nothing = pages.length === 0 && `No pages match “${query.trim()}”.`;
  useAnnounced(searching ? nothing || howMany(pages.length, 'page') : '');
  const sortMenu = <SortMenu value={sort} />;

  return (
    <ScrollColumn {...scroll}>
      <FocusNote shown={pages.length} of={list.all.length} />
      <View style={styles.tools}>
        <PageSearch onSearch={setQuery} />
        {list.tags.length > 0 && (
          <TagChips tags={list.tags} chosen={list.tag} onChoose={setChosenTag} />
        )}
      </View>
      {list.browsing && list.folders.length > 0 && <FolderGroup folders={list.folders} />}
      {groups ? (
        <DateGroups
          groups={groups}
          limit={limit}
          textOf={(page) => rowText(data, page, now)}
          pastOpen={pastOpen}
          onPastOpen={setPastOpen}
          sortMenu={sortMenu}
        />
      ) : (
        <LongColumn style={searching && styles.found}>
          {!searching && (
            <ListHeader title={filed > 0 ? 'OTHER PAGES' : 'ALL PAGES'} extra={sortMenu} />
          )}
          {pages.slice(0, limit).map((page, index) => (
            <ComesIn key={page.id} place={!searching && index < FIRST ? index : undefined}>
              <PageCard
                page={page}
                snippet={pageSnippet(data, page.id)}
                text={cardText(data, page, now)}
              />
            </ComesIn>
          ))}
        </LongColumn>
      )}
      {searching && nothing && <Text style={styles.nothing}>{nothing}</Text>}
      {list.browsing && limit >= total && <EndLine top={20} text={endText(filed, pages.length)} />}
    </ScrollColumn>
  );
});

function endText(filed: number, shown: number): string {
  if (filed === 0) return 'That’s all your pages';
  if (shown > 0) return `Plus ${howMany(filed, 'page')} in folders`;
  return filed === 1 ? 'Your page is in a folder' : `All ${filed} pages are in folders`;
}

/** While the phone's focus mode hides some pages, says so: they would seem lost. */
function FocusNote({ shown, of }: { shown: number; of: number }) {
  const styles = themed(useTheme());
  const inFocus = useUI((ui) => ui.focusPages.length > 0);
  if (!inFocus) return null;
  return (
    <Text style={styles.focus}>{`Focus is on: showing ${shown} of ${howMany(of, 'page')}.`}</Text>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  tools: { gap: 12 },
  found: { paddingTop: 18 },
  nothing: { ...brand.secondary, marginTop: 32, color: colors.secondary, textAlign: 'center' },
  focus: { ...brand.address, marginBottom: 10, color: colors.secondary },
}));
