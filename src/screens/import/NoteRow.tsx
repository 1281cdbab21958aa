import { Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { NativeSwitch } from '@/ui/sheet/NativeSwitch';

type NoteRowProps = {
  title: string;
  /** The kind of block, and how many entries it has. */
  tag: string;
  preview: string;
  include?: boolean;
  /** Without this, the note can't be left out. */
  onInclude?: (include: boolean) => void;
};

/** A note of the page under review: its title, its kind and its first words. */
export function NoteRow({ title, tag, preview, include = true, onInclude }: NoteRowProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const faint = !include && { color: theme.colors.secondary };
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={[styles.title, faint]}>
            {title}
          </Text>
          <View style={[styles.tag, !include && styles.left]}>
            <Text style={[styles.label, faint]}>{tag}</Text>
          </View>
        </View>
        {preview !== '' && (
          <Text numberOfLines={2} style={[styles.preview, faint]}>
            {preview}
          </Text>
        )}
      </View>
      {onInclude && <NativeSwitch on={include} onChange={onInclude} label={`Include ${title}`} />}
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  words: { flex: 1, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, fontSize: 17, lineHeight: 22, fontWeight: '600', color: colors.text },
  tag: {
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 8,
    backgroundColor: colors.accentSoft,
  },
  left: { backgroundColor: colors.subtle },
  label: { fontSize: 12, lineHeight: 16, color: colors.accentSoftText },
  preview: { fontSize: 14, lineHeight: 19, color: colors.secondary },
}));
