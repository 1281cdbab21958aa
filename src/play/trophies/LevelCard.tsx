import { StyleSheet, Text, View } from 'react-native';
import Svg from 'react-native-svg';
import { levelFor } from '@/model/play/crazyLevel';
import { PenStroke } from '@/theme/marks/PenStroke';

/** The user's level, and how much is missing to the next. It looks the same in every theme. */
export function LevelCard({ xp }: { xp: number }) {
  const { level, title, into, need } = levelFor(xp);
  return (
    <View
      accessible
      role="img"
      aria-label={`Level ${level}, ${title}. ${into} of ${need} XP to the next level`}
      style={styles.card}
    >
      <View style={styles.waves}>
        <Svg width="100%" height="100%" viewBox="0 0 358 150" preserveAspectRatio="xMidYMid slice">
          {WAVES.map(({ d, ink }) => (
            <PenStroke key={d} d={d} stroke={ink} strokeOpacity={0.16} strokeWidth={12} />
          ))}
        </Svg>
      </View>
      <Text style={styles.level}>{`LEVEL ${level}`}</Text>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.track}>
        <View style={[styles.gained, { width: `${Math.round((100 * into) / need)}%` }]} />
      </View>
      <Text style={styles.xp}>{`${into} / ${need} XP · ${xp.toLocaleString()} total`}</Text>
    </View>
  );
}

/** The path of a squiggle that extends beyond both edges. */
const wave = (y: number) =>
  `M-20 ${y}${[-20, 40, 100, 160, 220, 280, 340]
    .map((x, index) => `Q${x + 30} ${y + (index % 2 === 0 ? -26 : 26)} ${x + 60} ${y}`)
    .join('')}`;
const WAVES = [
  { d: wave(20), ink: '#F0ABFC' },
  { d: wave(76), ink: '#22D3EE' },
  { d: wave(132), ink: '#818CF8' },
];

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    marginTop: 16,
    padding: 20,
    borderRadius: 22,
    overflow: 'hidden',
    backgroundColor: '#1B0B3A',
  },
  waves: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  level: { fontSize: 14, lineHeight: 20, fontWeight: '800', letterSpacing: 3, color: '#F0ABFC' },
  title: {
    marginTop: 4,
    fontSize: 26,
    lineHeight: 34,
    fontWeight: '900',
    textAlign: 'center',
    color: '#FFFFFF',
  },
  track: {
    alignSelf: 'stretch',
    height: 12,
    marginTop: 14,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.15)',
  },
  gained: { height: '100%', borderRadius: 6, backgroundColor: '#22D3EE' },
  xp: { marginTop: 8, fontSize: 13, lineHeight: 18, color: '#C7D2FE' },
});
