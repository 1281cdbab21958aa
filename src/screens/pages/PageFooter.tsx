import { Text, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { pageStats } from '@/model/pages/pageFigures';
import { howMany } from '@/model/text/howMany';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { NOT_PRINTED } from '@/ui/notPrinted';

/** The number of words, the reading time, and whether the page is saved. */
export function PageFooter({ pageId, shown }: { pageId: string; shown: boolean }) {
  const styles = themed(useTheme());
  const { words, minutes } = useNotes(useShallow(({ data }) => pageStats(data, pageId)));
  const isSaved = useNotes((notes) => !notes.saveFailed);
  const count = howMany(words, 'word');
  const label = `${count}, ${minutes} minute read.${isSaved ? ` Saved ${device.place}` : ''}`;
  return (
    <View
      {...NOT_PRINTED}
      accessible
      aria-label={label}
      style={[styles.footer, !shown && styles.hidden]}
    >
      <Text style={styles.text}>
        {count} · {minutes} min read
      </Text>
      {isSaved && (
        <View style={styles.saved}>
          <View style={styles.dot} />
          <Text style={styles.text}>Saved · {device.place}</Text>
        </View>
      )}
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  footer: { alignItems: 'center', gap: 4, marginTop: 28, userSelect: 'none' },
  hidden: { opacity: 0 },
  text: { ...brand.metadata, color: colors.secondary },
  saved: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '#16A34A' },
}));
