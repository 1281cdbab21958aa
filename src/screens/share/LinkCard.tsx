import { StyleSheet, Text, View } from 'react-native';
import { shareHost } from '@/model/arrivals/shareItem';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';

/** The title and address of the web page that was shared. */
export function LinkCard({ url, title }: { url: string; title: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View accessible role="group" aria-label={`Link: ${title}`} style={styles.card}>
      <Icon fallback="link" size={20} color={theme.colors.secondary} />
      <View style={styles.about}>
        <Text numberOfLines={1} style={styles.page}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.host}>
          {shareHost(url)}
        </Text>
      </View>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 12,
    padding: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
    borderColor: colors.divider,
  },
  about: { flex: 1, gap: 2 },
  page: { ...brand.secondaryStrong, color: colors.text },
  host: { ...brand.address, color: colors.secondary },
}));
