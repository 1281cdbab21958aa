import { Text, View } from 'react-native';
import type { Page } from '@/model/records';
import { suggestPageTitle } from '@/smart/suggestPageTitle';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Bouncy } from '@/ui/motion/Bouncy';

/** Suggests a title, taken from the page's words, until the user dismisses it. */
export function SuggestedTitle({ page }: { page: Page }) {
  const theme = useTheme();
  const styles = themed(theme);
  const title = useNotes(({ data }) => (page.titleHintOff ? null : suggestPageTitle(data, page)));
  if (title === null) return null;
  const write = (words: Partial<Page>) => useNotes.getState().updatePage(page.id, words);
  return (
    <View style={styles.row}>
      <Bouncy
        role="button"
        aria-label={`Call it ${title}`}
        hitSlop={6}
        style={styles.chip}
        onPress={() => write({ title })}
      >
        <Text style={styles.text}>Call it {title}?</Text>
      </Bouncy>
      <Bouncy
        role="button"
        aria-label="No thanks"
        hitSlop={6}
        style={styles.no}
        onPress={() => write({ titleHintOff: true })}
      >
        <Icon fallback="close" size={16} color={theme.colors.secondary} />
      </Bouncy>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  chip: {
    flexShrink: 1,
    minHeight: 36,
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: colors.accentSoft,
  },
  text: { ...brand.secondary, color: colors.accentSoftText },
  no: { padding: 10 },
}));
