import { Text, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { formatClock, formatTimes } from '@/model/pages/pageDate';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import { nextRow } from '@/model/plans/nextOnPage';
import type { Page, TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { linkTo } from '@/ui/links/linkTo';
import { Touchable } from '@/ui/Touchable';
import { NameText } from '@/ui/text/NameText';
import { useMinute } from '@/ui/time/useMinute';
import { useFewWords } from '@/ui/window/useNarrow';

type DatedPageCardProps = {
  page: Page;
  /** The card stands on today's list, and says what comes next on the page. */
  isToday: boolean;
};

/** A page on one of the days it is dated on. */
export function DatedPageCard({ page, isToday }: DatedPageCardProps) {
  const styles = themed(useTheme());
  const accent = useAccent();
  // If few words fit in a line, the title gets the room of the icon and the tag. The line below it also says “Page”.
  const hasFewWords = useFewWords();
  const now = useMinute(isToday);
  // Shows nothing from a locked page.
  const notes = useNotes(
    useShallow(({ data }) => (isToday && !page.locked ? pageBlocks(data, page.id) : null)),
  );

  const title = page.title || UNTITLED_PAGE;
  const { from, to } = page.date ?? {};
  const next = notes && nextRow(notes, page, now);
  const meta = ['Page', formatTimes(from, to), next && `Next: ${timeAndText(next)}`]
    .filter(Boolean)
    .join(' · ');
  return (
    <Touchable
      {...linkTo(`/page/${page.id}`)}
      aria-label={`Page: ${title}. ${meta}. Opens the page`}
      style={styles.card}
    >
      {!hasFewWords && (
        <View style={styles.tile}>
          <Icon md="file-document-outline" size={20} color={accent} />
        </View>
      )}
      <View style={styles.texts}>
        <NameText style={styles.title}>{title}</NameText>
        <NameText style={styles.meta}>{meta}</NameText>
      </View>
      {!hasFewWords && <Text style={styles.tag}>PAGE</Text>}
    </Touchable>
  );
}

const timeAndText = ({ label, text }: TimelineRow) =>
  [formatClock(label), visibleText(text).trim()].filter(Boolean).join(' ');

const themed = makeStyles(({ brand, colors, dark }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
    ...(!dark && { boxShadow: '0 1px 4px rgba(15, 17, 21, 0.04)' }),
  },
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: colors.accentSoft,
  },
  texts: { flex: 1 },
  title: { ...brand.archiveDate, color: colors.text },
  meta: { ...brand.address, color: colors.secondary },
  tag: { ...brand.metadataMedium, letterSpacing: 0.6, color: colors.accentText },
}));
