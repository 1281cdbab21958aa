import { StyleSheet, View } from 'react-native';
import { own } from '@/model/own';
import { GEMS } from '@/model/play/gems';
import type { GeodeLog } from '@/model/play/geodeLog';
import { CRYSTALS } from '@/model/play/geodes';
import { themeById } from '@/theme/catalogue/themeById';
import { SmallText } from '../cards/CardText';
import { CAVE_SKIN } from './caveSkin';

/** The number of cracked geodes, and what the user found in them. */
export function Shelf({ log }: { log: GeodeLog }) {
  if (log.cracked === 0) return null;
  const finds = findsOn(log.shelf);
  const told = finds.map(({ label, count, shimmering }) =>
    [`${label} ${count}`, shimmering > 0 && `${shimmering} shimmering`].filter(Boolean).join(', '),
  );
  return (
    <View
      accessible
      role="img"
      aria-label={`${log.cracked} cracked. Shelf: ${told.join(', ')}`}
      style={styles.shelf}
    >
      <SmallText skin={CAVE_SKIN} style={styles.text}>
        {`${log.cracked} cracked`}
      </SmallText>
      {finds.map(({ id, ink, count, shimmering }) => (
        <View key={id} style={styles.find}>
          <View style={[styles.stone, { backgroundColor: ink }]} />
          <SmallText skin={CAVE_SKIN} style={styles.text}>
            {count}
            {shimmering > 0 && '✨'}
          </SmallText>
        </View>
      ))}
    </View>
  );
}

function findsOn(shelf: GeodeLog['shelf']) {
  const many = (key: string) => own(shelf, key) ?? 0;
  const crystals = CRYSTALS.map(({ id, name, ink }) => {
    const shimmering = many(`${id}*`);
    return { id, ink, label: name, count: many(id) + shimmering, shimmering };
  });
  const gems = GEMS.map(({ id, ink }) => {
    return { id, ink, label: themeById(id).name, count: many(id), shimmering: 0 };
  });
  return [...crystals, ...gems].filter(({ count }) => count > 0);
}

const styles = StyleSheet.create({
  shelf: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 10,
    rowGap: 4,
    marginTop: 10,
  },
  find: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  stone: { width: 9, height: 9, borderRadius: 2, transform: [{ rotate: '45deg' }] },
  text: { fontSize: 11, lineHeight: 16 },
});
