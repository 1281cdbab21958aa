import { Text, View } from 'react-native';
import { clipboardLink } from '@/import/entry/clipboardLink';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { tell } from '@/ui/dialog/dialog';
import { SheetButton } from '@/ui/sheet/SheetButton';
import type { ReadKind } from './useReading';

type ClipboardCardProps = { busy: ReadKind | null; onLink: (link: string) => void };

/** Offers the link on the clipboard: most people have copied what they want to import. */
export function ClipboardCard({ busy, onLink }: ClipboardCardProps) {
  const styles = themed(useTheme());
  const take = async () => {
    const link = await clipboardLink();
    if (link) onLink(link);
    else void tell('No link', 'The clipboard doesn’t hold a link any more.');
  };
  return (
    <View style={styles.card}>
      <View style={styles.words}>
        <Text style={styles.above}>LINK ON YOUR CLIPBOARD</Text>
        <Text style={styles.offer}>Import the link you copied</Text>
      </View>
      <SheetButton
        filled
        label="Import"
        aria-label="Import the link on your clipboard"
        busy={busy === 'link'}
        disabled={busy !== null && busy !== 'link'}
        onPress={take}
      />
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 20,
    padding: 16,
    borderRadius: 22,
    backgroundColor: colors.accentSoft,
  },
  words: { flex: 1, gap: 4 },
  above: { fontSize: 12, lineHeight: 16, letterSpacing: 0.6, color: colors.accentSoftText },
  offer: { fontSize: 17, lineHeight: 22, color: colors.text },
}));
