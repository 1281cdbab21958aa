import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeOutUp } from 'react-native-reanimated';
import { FocusFade } from '@/editor/column/FocusFade';
import { useShownDay } from '@/state/useShownDay';
import { glideIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useDrawMark } from '@/ui/timing/timingMarks';
import { DayView } from '../days/DayView';
import { TabHeader } from '../TabHeader';
import { AroundNotes } from './AroundNotes';
import { BehindNotes } from './BehindNotes';
import { OverNotes } from './OverNotes';
import { ENDING_DAY, NEW_TODAY, TODAY } from './todayLists';

/** The current day. The parameter `block` is a note to scroll to. */
export function TodayScreen() {
  const { block } = useLocalSearchParams<{ block?: string }>();
  const reduced = useReducedMotion();
  const { dayKey, isToday, turned } = useShownDay();
  const moves = turned && !reduced;
  const drawn = useDrawMark('today');
  return (
    <View style={styles.fill} onLayout={drawn}>
      <BehindNotes />
      <FocusFade style={styles.header}>
        <TabHeader seeThrough />
      </FocusFade>
      <Animated.View
        key={dayKey}
        style={[styles.fill, moves && glideIn(false, 0, 30)]}
        exiting={reduced ? undefined : FadeOutUp.duration(250)}
      >
        <AroundNotes>
          <DayView
            dayKey={dayKey}
            lists={isToday ? (turned ? NEW_TODAY : TODAY) : ENDING_DAY}
            writable={isToday}
            focusBlockId={block}
          />
        </AroundNotes>
      </Animated.View>
      {isToday && <OverNotes />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Above the day, which moves in from below.
  header: { zIndex: 1 },
});
