import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { NoteMenu } from '@/editor/actions/NoteMenu';
import { useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon } from '@/ui/Icon';
import { DELETE_REST, MENU_WIDTH, SAVE_REST } from './places';
import { SwipeAction } from './SwipeAction';
import { useCloseForOthers } from './useCloseForOthers';
import { useFullSwipe } from './useFullSwipe';

type SwipePanelsProps = {
  blockId: string;
  saved: boolean;
  displacement: SharedValue<number>;
  limit: number;
  onDelete(): void;
  onSave(): void;
  onClose(): void;
};

/** What lies beside a note while it is swiped. */
export function SwipePanels({ blockId, saved, displacement, limit, ...on }: SwipePanelsProps) {
  const { colors } = useTheme();
  const armed = useFullSwipe(displacement, limit);
  useCloseForOthers(on.onClose);
  return (
    <>
      <Panel side={1} displacement={displacement}>
        <View style={styles.menu}>
          <NoteMenu blockId={blockId} label="More actions for this note" before={on.onClose}>
            <View style={[styles.menuCircle, { backgroundColor: colors.subtle }]}>
              <Icon fallback="ellipsis-horizontal" size={18} color={colors.text} />
            </View>
          </NoteMenu>
        </View>
        <SwipeAction
          label={saved ? 'Remove from Saved' : 'Save note'}
          icon={saved ? 'bookmark-outline' : 'bookmark'}
          color={colors.accent}
          ink={colors.onAccent}
          displacement={displacement}
          rest={SAVE_REST}
          armed={armed}
          onPress={on.onSave}
        />
      </Panel>
      <Panel side={-1} displacement={displacement}>
        <SwipeAction
          label="Delete note"
          icon="trash-outline"
          color={colors.destructive}
          ink={colors.onDestructive}
          displacement={displacement}
          rest={DELETE_REST}
          armed={armed}
          onPress={on.onDelete}
        />
      </Panel>
    </>
  );
}

type PanelProps = { side: 1 | -1; displacement: SharedValue<number>; children: ReactNode };

/** Fades in on the side that the card uncovers. */
function Panel({ side, displacement, children }: PanelProps) {
  const style = useAnimatedStyle(
    () => ({ opacity: Math.max(0, Math.min(1, (side * displacement.get()) / 24)) }),
    [side],
  );
  return (
    <Animated.View style={[styles.panel, side === 1 ? { left: 12 } : { right: 12 }, style]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row', alignItems: 'center' },
  menu: { width: MENU_WIDTH, alignItems: 'center' },
  menuCircle: circle(48),
});
