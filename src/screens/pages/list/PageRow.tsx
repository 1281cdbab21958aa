import { memo } from 'react';
import { Text, View } from 'react-native';
import { pageColorChoice } from '@/model/pages/pageColors';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { DayKey, Page } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { NameText } from '@/ui/text/NameText';
import { ListRow } from './ListGroup';
import { openPage } from './openPage';

const MONTHS = 'JAN FEB MAR APR MAY JUN JUL AUG SEP OCT NOV DEC'.split(' ');

/** A page in the list that is grouped by date. */
export const PageRow = memo(function PageRow({ page, text }: { page: Page; text: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  const { id, date, pinned, shared } = page;
  const title = page.title || UNTITLED_PAGE;
  const color = pageColorChoice(page)?.hex;
  return (
    <ListRow
      aria-label={`${title}${pinned ? ', pinned' : ''}. ${text}`}
      onPress={() => openPage(id)}
      style={styles.row}
    >
      <View style={styles.tile}>
        {date ? (
          <DateFace day={date.start} />
        ) : (
          <Icon fallback="document-outline" size={20} color={theme.colors.secondary} />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.head}>
          <NameText style={styles.title}>{title}</NameText>
          {pinned && <Icon md="pin" size={15} color={theme.colors.secondary} />}
          {shared && <Icon fallback="people" size={15} color={theme.colors.secondary} />}
        </View>
        <Text numberOfLines={2} style={styles.text}>
          {text}
        </Text>
      </View>
      {color && <View style={[styles.dot, { backgroundColor: color }]} />}
    </ListRow>
  );
});

function DateFace({ day }: { day: DayKey }) {
  const styles = themed(useTheme());
  const [, month, date] = day.split('-').map(Number);
  return (
    <>
      <Text allowFontScaling={false} style={styles.month}>
        {MONTHS[(month ?? 1) - 1]}
      </Text>
      <Text allowFontScaling={false} style={styles.day}>
        {date}
      </Text>
    </>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  row: { minHeight: 64 },
  tile: {
    width: 42,
    height: 42,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.accentSoft,
  },
  month: {
    ...brand.secondaryStrong,
    fontSize: 10,
    lineHeight: 13,
    letterSpacing: 0.6,
    color: colors.accentSoftText,
  },
  day: { ...brand.secondaryStrong, fontSize: 17, lineHeight: 20, color: colors.text },
  texts: { flex: 1, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { ...brand.searchTitle, flexShrink: 1, color: colors.text },
  text: { ...brand.address, color: colors.secondary },
  dot: { width: 9, height: 9, borderRadius: 5 },
}));
