import { Text, View } from 'react-native';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { NameText } from '@/ui/text/NameText';

/** What was looked for before, to look for it again. */
export function RecentSearches({ onChoose }: { onChoose: (query: string) => void }) {
  const theme = useTheme();
  const styles = themed(theme);
  const recent = useNotes(({ settings }) => settings.recentSearches);
  if (recent.length === 0) return null;
  return (
    <View style={styles.list}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} style={styles.title}>
          RECENT
        </Text>
        <Touchable
          role="button"
          aria-label="Clear recent searches"
          hitSlop={8}
          onPress={() => useNotes.getState().updateSettings({ recentSearches: [] })}
          style={styles.clear}
        >
          <Text style={styles.clearText}>Clear</Text>
        </Touchable>
      </View>
      {recent.map((query) => (
        <Touchable
          key={query}
          role="button"
          aria-label={`Search for ${query}`}
          onPress={() => onChoose(query)}
          style={styles.row}
        >
          <Icon fallback="time-outline" size={18} color={theme.colors.secondary} />
          <NameText style={styles.text}>{query}</NameText>
        </Touchable>
      ))}
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  list: { marginTop: 20 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 32,
  },
  title: { ...brand.secondaryStrong, fontSize: 12, letterSpacing: 1, color: colors.secondary },
  clear: {
    justifyContent: 'center',
    minHeight: 32,
    marginRight: -8,
    paddingHorizontal: 8,
    borderRadius: 10,
  },
  clearText: { ...brand.address, color: colors.accentText },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    marginHorizontal: -10,
    paddingHorizontal: 10,
    borderRadius: 12,
  },
  text: { ...brand.searchInput, flex: 1, color: colors.text },
}));
