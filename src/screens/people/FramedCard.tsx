import { Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { useShareTone } from '@/ui/useShareTone';

type FramedCardProps = {
  /** Whether the note or page is shared, or by whom. */
  kicker: string;
  title: string;
  line?: string;
};

/** Names the note or page that a screen of sharing is about. */
export function FramedCard({ kicker, title, line }: FramedCardProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  const { text, full } = useShareTone();
  return (
    <View style={[styles.card, { borderColor: full }]}>
      <Text style={[font('600', 12, 16), { letterSpacing: 0.6, color: text }]}>
        {kicker.toUpperCase()}
      </Text>
      <Text role="heading" numberOfLines={2} style={[font('700', 22, 28), styles.title]}>
        {title}
      </Text>
      {line && <Text style={[font('400', 13, 18), styles.line]}>{line}</Text>}
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  card: {
    gap: 4,
    marginTop: 16,
    padding: 18,
    borderWidth: 1.5,
    borderRadius: 22,
    backgroundColor: colors.cell,
  },
  title: { color: colors.text },
  line: { color: colors.secondary },
}));
