import { router } from 'expo-router';
import { Text, View } from 'react-native';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { NoteData } from '@/model/records';
import { stableList } from '@/model/stableList';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Touchable } from '@/ui/Touchable';

const pinnedPages = stableList(
  perRecord((pages: NoteData['pages']) => Object.values(pages).filter(({ pinned }) => pinned)),
);

/** Links to the pages that the user pinned, if there are any. */
export function PinnedPages() {
  const styles = themed(useTheme());
  const pages = useNotes(({ data }) => pinnedPages(data.pages));
  if (pages.length === 0) return null;
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={styles.heading}>
        PINNED PAGES
      </Text>
      {pages.map(({ id, title }) => (
        <PinnedRow key={id} title={title || UNTITLED_PAGE} onPress={() => show(id)} />
      ))}
    </View>
  );
}

/** `withAnchor` puts the list of pages beneath, to go back to. */
const show = (id: string) =>
  router.navigate({ pathname: '/(tabs)/(pages)/page/[id]', params: { id } }, { withAnchor: true });

function PinnedRow({ title, onPress }: { title: string; onPress: () => void }) {
  const styles = themed(useTheme());
  return (
    <Touchable
      role="button"
      aria-label={`Pinned page, ${title}`}
      style={styles.row}
      onPress={onPress}
    >
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </Touchable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  section: { marginTop: 22 },
  heading: {
    ...brand.secondaryStrong,
    fontSize: 12,
    letterSpacing: 1,
    marginBottom: 4,
    paddingHorizontal: 14,
    color: colors.secondary,
  },
  row: { minHeight: 40, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 10 },
  title: { ...brand.todayDate, color: colors.text },
}));
