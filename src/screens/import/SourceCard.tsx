import { Text, View } from 'react-native';
import type { ImportSource, ImportSourceType } from '@/import/importDoc';
import { howMany } from '@/model/text/howMany';
import { device } from '@/platform/device';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

const BADGES: Readonly<Record<ImportSourceType, string>> = {
  pdf: 'PDF',
  docx: 'DOC',
  xlsx: 'XLS',
  csv: 'CSV',
  markdown: 'MD',
  text: 'TXT',
  link: 'LINK',
  scan: 'SCAN',
};

const PDF_PAPER = '#FDE2E2';
const PDF_INK = '#B91C1C';

/** The file or link that the page is made from. */
export function SourceCard({ source }: { source: ImportSource }) {
  const styles = themed(useTheme());
  const { type, name } = source;
  const detail = detailOf(source);
  const isPdf = type === 'pdf';
  return (
    <View accessible role="group" aria-label={`${name}. ${detail}`} style={styles.card}>
      <View style={[styles.badge, isPdf && { backgroundColor: PDF_PAPER }]}>
        <Text style={[styles.type, isPdf && { color: PDF_INK }]}>{BADGES[type]}</Text>
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.detail}>{detail}</Text>
      </View>
    </View>
  );
}

/** detailOf({ type: 'pdf', pages: 3 … }) // '3 pages · read on this phone' */
function detailOf({ type, pages }: ImportSource): string {
  const unit = type === 'xlsx' ? 'sheet' : 'page';
  const length = pages ? `${howMany(pages, unit)} · ` : '';
  return `${length}read ${device.place}`;
}

const themed = makeStyles(({ colors }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    marginTop: 8,
    padding: 16,
    borderRadius: 22,
    backgroundColor: colors.cell,
  },
  badge: {
    minWidth: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 12,
    backgroundColor: colors.accentSoft,
  },
  type: { fontSize: 13, fontWeight: '700', letterSpacing: 0.4, color: colors.accentSoftText },
  words: { flex: 1, gap: 2 },
  name: { fontSize: 17, lineHeight: 22, color: colors.text },
  detail: { fontSize: 13, lineHeight: 18, color: colors.secondary },
}));
