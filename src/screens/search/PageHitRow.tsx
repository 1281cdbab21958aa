import { Text, View } from 'react-native';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { PageHit } from '@/model/search/searchPages';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { NameText } from '@/ui/text/NameText';
import { Highlighted } from './Highlighted';
import { HitRow } from './HitRow';

type PageHitRowProps = { hit: PageHit; index: number; onOpen: (hit: PageHit) => void };

export function PageHitRow({ hit, index, onOpen }: PageHitRowProps) {
  const styles = themed(useTheme());
  const { page, excerpt, matches } = hit;
  const title = page.title || UNTITLED_PAGE;
  return (
    <HitRow index={index} label={`Page: ${title}. ${excerpt}`} onPress={() => onOpen(hit)}>
      <View style={styles.head}>
        <View style={styles.tag}>
          <Text allowFontScaling={false} style={styles.tagText}>
            PAGE
          </Text>
        </View>
        <NameText style={styles.title}>{title}</NameText>
      </View>
      {excerpt !== '' && <Highlighted text={excerpt} ranges={matches} />}
    </HitRow>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tag: {
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 5,
    backgroundColor: colors.accentSoft,
  },
  tagText: {
    ...brand.secondaryStrong,
    fontSize: 10,
    lineHeight: 13,
    letterSpacing: 0.6,
    color: colors.accentSoftText,
  },
  title: { ...brand.searchTitle, flex: 1, color: colors.text },
}));
