import { type ReactNode, useMemo } from 'react';
import { View } from 'react-native';
import { beginEdit } from '@/editor/edits/editSession';
import { Field } from '@/editor/field/Field';
import { inOneLine } from '@/editor/rows/rowWords';
import { focusKeys } from '@/model/notes/focusKeys';
import { own } from '@/model/own';
import type { Page } from '@/model/records';
import { dismissKeyboard } from '@/platform/keyboard';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { pageHistory, pageSubtitleKey, pageTitleKey } from './pageHistory';

type PageWordsProps = {
  page: Page;
  /** It has no notes yet. */
  isNew: boolean;
  /** Stands between the two. */
  children: ReactNode;
};

/** The page's title and the line under it, where they are typed. */
export function PageWords({ page, isNew, children }: PageWordsProps) {
  const styles = themed(useTheme());
  const { id, title, subtitle } = page;
  const history = useMemo(() => pageHistory(id), [id]);
  const write = (words: Partial<Page>) =>
    history.record(() => useNotes.getState().updatePage(id, words), true);
  return (
    <View style={styles.words}>
      <Field
        returnSubmits
        history={history}
        focusKey={pageTitleKey(id)}
        value={title}
        placeholder="Tap to add a title"
        accessibilityLabel="Page title"
        style={styles.title}
        onChangeText={(text) => write({ title: inOneLine(text) })}
        onReturn={() => goOnFromTitle(id)}
      />
      {children}
      <Field
        returnSubmits
        history={history}
        focusKey={pageSubtitleKey(id)}
        value={subtitle}
        placeholder={isNew ? 'New page · stays on this phone' : 'Add a line, like who and when'}
        accessibilityLabel="Subtitle"
        style={styles.subtitle}
        onChangeText={(text) => write({ subtitle: inOneLine(text) })}
        onReturn={dismissKeyboard}
      />
    </View>
  );
}

/** The only note of a page is what its title is followed by. */
function goOnFromTitle(pageId: string): void {
  const { blocks, pages } = useNotes.getState().data;
  const [only, ...others] = own(pages, pageId)?.blockIds ?? [];
  const note = only === undefined || others.length > 0 ? undefined : own(blocks, only);
  const first = note?.segments[0];
  if (note && first?.type === 'text') beginEdit(note.id, note.dayKey, focusKeys.seg(first.id));
  else dismissKeyboard();
}

const themed = makeStyles(({ brand }) => ({
  words: { gap: 8 },
  title: { ...brand.largeTitle, fontSize: 26, lineHeight: 32 },
  subtitle: brand.todayDate,
}));
