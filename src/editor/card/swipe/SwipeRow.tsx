import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { saveOrRemove } from '@/editor/actions/cardActions';
import { deleteBlockWithUndo } from '@/editor/actions/keepOrDelete';
import { canSwipe } from '@/editor/drag/canSwipe';
import { leaveScrolling } from '@/editor/drag/leaveScrolling';
import { FRICTION, fullSwipeLimit, restAfter } from './places';
import { SwipePanels } from './SwipePanels';

type SwipeRowProps = {
  id: string;
  saved: boolean;
  standalone?: boolean;
  enabled: boolean;
  /** Deletes in place of the card. */
  onDelete?: () => void;
  children: ReactNode;
};

const SETTLE = { mass: 2, damping: 1000, stiffness: 700, overshootClamping: true };

/** Swiped to the left a note can be deleted, to the right saved; a long swipe does it at once. */
export function SwipeRow({ enabled, onDelete, children, ...note }: SwipeRowProps) {
  const displacement = useSharedValue(0);
  const rest = useSharedValue(0);
  const limit = fullSwipeLimit(useWindowDimensions().width);
  // Most cards are never swiped: the buttons beside one exist only while it is.
  const [isOpen, setOpen] = useState(false);

  const settle = (to: number) => {
    'worklet';
    rest.set(to);
    displacement.set(
      withSpring(to, SETTLE, (finished) => {
        if (finished && to === 0) scheduleOnRN(setOpen, false);
      }),
    );
  };
  const remove = () => {
    settle(0);
    if (onDelete) onDelete();
    else deleteBlockWithUndo(note.id);
  };
  const save = () => {
    settle(0);
    saveOrRemove(note, onDelete);
  };

  const pan = leaveScrolling({
    enabled: enabled && canSwipe(),
    activeOffsetX: [-10, 10],
    failOffsetY: [-12, 12],
    onActivate: () => {
      'worklet';
      scheduleOnRN(setOpen, true);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      displacement.set(rest.get() + translationX / FRICTION);
    },
    onDeactivate: ({ translationX, velocityX }) => {
      'worklet';
      if (Math.abs(displacement.get()) > limit) {
        scheduleOnRN(displacement.get() < 0 ? remove : save);
      } else {
        settle(restAfter(rest.get(), translationX, velocityX));
      }
    },
  });
  const gesture = usePanGesture(pan);
  const style = useAnimatedStyle(() => ({ transform: [{ translateX: displacement.get() }] }));

  return (
    <GestureDetector gesture={gesture}>
      <View style={styles.reach} collapsable={false}>
        {isOpen && (
          <SwipePanels
            blockId={note.id}
            saved={note.saved}
            displacement={displacement}
            limit={limit}
            onDelete={remove}
            onSave={save}
            onClose={() => settle(0)}
          />
        )}
        <Animated.View style={style}>
          {children}
          {isOpen && (
            <Pressable
              style={StyleSheet.absoluteFill}
              aria-label="Close actions"
              onPress={() => settle(0)}
            />
          )}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  // A swipe may begin in the gap around the card.
  reach: {
    marginVertical: -14,
    paddingVertical: 14,
    marginHorizontal: -12,
    paddingHorizontal: 12,
  },
});
