import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { cardMarks } from '@/editor/card/cardMarks';
import type { Block, Schedule } from '@/model/records';
import { device } from '@/platform/device';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { artStyles } from './artStyles';
import { rise } from './entrances';
import { Item } from './Item';
import { LockScreen } from './LockScreen';
import { Text } from './Text';

/**
 * A pinned note, and below it a list on the lock screen, or a note that repeats where there is no
 * lock screen.
 */
export function KeepInView({ active }: { active: boolean }) {
  const reduced = useReducedMotion();
  const moves = active && !reduced;
  return (
    <View style={sizes.column}>
      <Animated.View key={`pinned ${active}`} style={moves && rise(360)}>
        <MarkedNote
          about={{ pinned: true }}
          title="Grandma’s birthday"
          done="Order the cake"
          open="Hide it from Biscuit"
        />
      </Animated.View>
      <Animated.View key={`locked ${active}`} style={moves && rise(360, 180)}>
        {device.hasHomeScreen ? (
          <LockScreen />
        ) : (
          <MarkedNote
            about={{}}
            schedule={MONDAYS}
            title="Gym"
            done="Find both trainers"
            open="Actually go"
          />
        )}
      </Animated.View>
    </View>
  );
}

const MONDAYS: Schedule = { id: 'gym', title: 'Gym', segments: [], days: [1], createdAt: 0 };

type MarkedNoteProps = {
  about: Pick<Block, 'pinned'>;
  schedule?: Schedule;
  title: string;
  done: string;
  open: string;
};

function MarkedNote({ about, schedule, title, done, open }: MarkedNoteProps) {
  const theme = useTheme();
  const styles = artStyles(theme);
  const [mark] = cardMarks(about, schedule, { ...theme, gem: null });
  if (!mark) return null;
  const { text, border, tint } = mark.tone;
  return (
    <View style={[sizes.note, { borderColor: border, backgroundColor: tint }]}>
      <View style={sizes.mark}>
        <Icon fallback={mark.icon} size={10} color={text} />
        <Text style={[styles.kicker, sizes.pinned, { color: text }]}>{mark.text}</Text>
      </View>
      <Text style={[styles.title, sizes.title]}>{title}</Text>
      <Item done text={done} />
      <Item text={open} />
    </View>
  );
}

const sizes = StyleSheet.create({
  column: { width: 310, gap: 14 },
  note: { padding: 14, borderWidth: 1, borderRadius: 18 },
  mark: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  pinned: { letterSpacing: 0.8 },
  title: { marginTop: 4 },
});
