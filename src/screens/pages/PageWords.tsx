import type { ReactNode } from 'react';
import { View } from 'react-native';
import { beginEdit } from '@/editor/edits/editSession';
import { Field } from '@/editor/field/Field';
import { inOneLine } from '@/editor/rows/rowWords';
import { focusKeys } from '@/model/notes/focusKeys';
import { pageBlocks } from '@/model/pages/pages';
import type { Page } from '@/model/records';
import { device } from '@/platform/device';
import { dismissKeyboard } from '@/platform/keyboard';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { putNoteOnPage } from './addNoteOnPage';

type PageWordsProps = {
  page: Page;
  /** Whether the page has no notes yet. */
  isNew: boolean;
  /** Stands between title and subtitle. */
  children: ReactNode;
};

/** The page's title and the line under it, where they are typed. */
export function PageWords({ page, isNew, children }: PageWordsProps) {
  const styles = themed(useTheme());
  const { id, title, subtitle, shared } = page;
  const { updatePage } = useNotes.getState();
  return (
    <View style={styles.words}>
      <Field
        returnSubmits
        outside
        focusKey={focusKeys.pageTitle(id)}
        value={title}
        placeholder={device.hasTouch ? 'Tap to add a title' : 'Add a title'}
        accessibilityLabel="Page title"
        style={styles.title}
        onChangeText={(text) => updatePage(id, { title: inOneLine(text) })}
        onReturn={() => goOnToNote(id)}
      />
      {children}
      <Field
        returnSubmits
        outside
        focusKey={focusKeys.pageSubtitle(id)}
        value={subtitle}
        placeholder={
          isNew && !shared ? `New page · stays ${device.place}` : 'Add a line, like who and when'
        }
        accessibilityLabel="Subtitle"
        style={styles.subtitle}
        onChangeText={(text) => updatePage(id, { subtitle: inOneLine(text) })}
        onReturn={() => goOnToNote(id)}
      />
    </View>
  );
}

/**
 * From title or subtitle, Return goes on in the page's only note. When there is none, one is added.
 */
function goOnToNote(pageId: string): void {
  const notes = pageBlocks(useNotes.getState().data, pageId);
  const note = notes[0] ?? putNoteOnPage(pageId);
  const first = notes.length > 1 ? undefined : note?.segments[0];
  if (note && first?.type === 'text') beginEdit(note.id, note.dayKey, focusKeys.seg(first.id));
  else dismissKeyboard();
}

const themed = makeStyles(({ brand }) => ({
  words: { gap: 8 },
  title: { ...brand.largeTitle, fontSize: 26, lineHeight: 32 },
  subtitle: brand.todayDate,
}));
