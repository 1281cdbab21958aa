import { memo } from 'react';
import { Text, View } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import { pageColorChoice } from '@/model/pages/pageColors';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Page } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { openPage } from './openPage';

type PageCardProps = {
  page: Page;
  /** The first words on it. */
  snippet: string;
  /** The page's date, its last edit and who shares it. */
  text: string;
};

/** A page in a list that isn't grouped by date. */
export const PageCard = memo(function PageCard({ page, snippet, text }: PageCardProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const { id, date, emoji, locked, pinned, shared } = page;
  const title = page.title || UNTITLED_PAGE;
  const color = pageColorChoice(page)?.hex;
  const ink = theme.colors.secondary;
  return (
    <View style={styles.place}>
      <Touchable
        role="button"
        aria-label={[`${title}${pinned ? ', pinned' : ''}`, snippet, text]
          .filter(Boolean)
          .join('. ')}
        onPress={() => openPage(id)}
        style={styles.card}
      >
        {color && <View style={[styles.band, { backgroundColor: color }]} />}
        <View style={styles.head}>
          {emoji && (
            <Text aria-hidden allowFontScaling={false} style={styles.emoji}>
              {emoji}
            </Text>
          )}
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          {locked && <Icon fallback="lock-closed" size={14} color={ink} style={styles.mark} />}
          {pinned && <Icon md="pin" size={16} color={ink} style={styles.mark} />}
        </View>
        {snippet !== '' && (
          <Text numberOfLines={1} style={styles.snippet}>
            {snippet}
          </Text>
        )}
        <View style={styles.foot}>
          <Icon
            fallback={date ? 'calendar-outline' : shared ? 'people-outline' : 'person-outline'}
            size={13}
            color={ink}
          />
          <Text numberOfLines={1} style={styles.text}>
            {text}
          </Text>
        </View>
      </Touchable>
      {shared && <Sticker small label="SHARED" tone="purple" style={styles.sticker} />}
    </View>
  );
});

const themed = makeStyles(({ brand, colors }) => ({
  place: { paddingBottom: 10 },
  card: {
    gap: 4,
    paddingHorizontal: 16,
    paddingTop: 14,
    paddingBottom: 12,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 18,
    overflow: 'hidden', // The band follows the round corners.
    backgroundColor: colors.cell,
  },
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: 4 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  // A font without coloured emoji draws them in the colour of the text.
  emoji: { fontSize: 18, lineHeight: 23, color: colors.text },
  title: { ...brand.searchTitle, flex: 1, minWidth: 0, color: colors.text },
  mark: { marginTop: 4 },
  snippet: { ...brand.secondary, color: colors.secondary },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 2 },
  text: { ...brand.metadata, flexShrink: 1, color: colors.secondary },
  sticker: { position: 'absolute', top: -8, right: 14 },
}));
