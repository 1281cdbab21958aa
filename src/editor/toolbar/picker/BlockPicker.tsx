import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useShallow } from 'zustand/react/shallow';
import { doneEditing } from '@/editor/edits/editSession';
import { WritingSurface } from '@/editor/field/WritingSurface';
import { own } from '@/model/own';
import { reader } from '@/platform/reader';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { move } from '@/ui/motion/motion';
import { REDUCED_FADE_MS, SNAP } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { EdgeFade } from '@/ui/scroll/EdgeFade';
import { useAnswer } from '@/ui/useAnswer';
import { useBack } from '@/ui/useBack';
import { useSidebarRoom } from '@/ui/window/useWide';
import { GuideLink } from './GuideLink';
import { MenuTip } from './MenuTip';
import { onTapOutside } from './onTapOutside';
import { isUnwritten } from './pickBlock';
import { closePicker } from './picker';
import { PICKER_MARGIN } from './pickerMargin';
import { Starters } from './Starters';
import { TileGrid } from './TileGrid';
import { noteTiles, pageTiles } from './tiles';
import { usePickerFocus } from './usePickerFocus';

/** Everything that can be put into the open note, in the place of the keyboard. */
export function BlockPicker() {
  const height = useUI((ui) => ui.picker?.height);
  const blockId = useUI((ui) => ui.editing?.blockId);
  return height && blockId ? <Panel height={height} blockId={blockId} /> : null;
}

const RISE_MS = 280;

function Panel({ height, blockId }: { height: number; blockId: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  const { bottom } = useSafeAreaInsets();
  useBack(closePicker);
  useEffect(() => onTapOutside(doneEditing), []);
  return (
    <Animated.View style={[styles.panel, { height, left: useSidebarRoom() }, useRise(height)]}>
      <View style={styles.above}>
        <EdgeFade edge="bottom" color={theme.colors.background} height={80} solid={42} />
      </View>
      <WritingSurface
        ref={usePickerFocus()}
        tabIndex={-1}
        role="region"
        aria-label="Add to this note"
        style={[styles.inside, { paddingBottom: bottom }]}
      >
        <View style={styles.grabber} />
        <View style={styles.list}>
          <ScrollView keyboardShouldPersistTaps="always" contentContainerStyle={styles.column}>
            <Offers blockId={blockId} />
          </ScrollView>
          <EdgeFade edge="bottom" color={theme.colors.cell} />
        </View>
      </WritingSurface>
    </Animated.View>
  );
}

function useRise(height: number) {
  const reduced = useReducedMotion();
  const shown = useSharedValue(0);
  useEffect(() => {
    shown.set(move(SNAP, 1, reduced ? REDUCED_FADE_MS : RISE_MS));
  }, [shown, reduced]);
  return useAnimatedStyle(
    () =>
      reduced
        ? { opacity: shown.get() }
        : { transform: [{ translateY: (1 - shown.get()) * height }] },
    [reduced, height],
  );
}

function Offers({ blockId }: { blockId: string }) {
  const { onPage, unwritten } = useNotes(
    useShallow(({ data }) => {
      const block = own(data.blocks, blockId);
      return {
        onPage: Boolean(block?.pageId),
        unwritten: isUnwritten(block?.segments ?? []),
      };
    }),
  );
  const canScan = useAnswer(reader.isScanAvailable);
  if (onPage) {
    return (
      <>
        <TileGrid title="PAGE BLOCKS" tiles={pageTiles()} aside={<GuideLink onPage />} />
        <TileGrid title="EVERYDAY" tiles={noteTiles(canScan)} />
      </>
    );
  }
  return (
    <>
      <MenuTip />
      {unwritten && <Starters />}
      <TileGrid
        title="ADD A BLOCK"
        tiles={noteTiles(canScan)}
        aside={<GuideLink onPage={false} />}
      />
    </>
  );
}

const themed = makeStyles(({ colors }) => ({
  panel: { position: 'absolute', right: 0, bottom: 0 },
  // From behind the round corners up to the middle of the writing bar.
  above: { position: 'absolute', left: 0, right: 0, top: 28, pointerEvents: 'none' },
  inside: {
    flex: 1,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: colors.cell,
    boxShadow: '0 -4px 24px rgba(0, 0, 0, 0.14)',
  },
  grabber: {
    alignSelf: 'center',
    width: 32,
    height: 4,
    marginVertical: 10,
    borderRadius: 2,
    backgroundColor: colors.divider,
  },
  list: { flex: 1 },
  column: {
    width: '100%',
    maxWidth: SPACE.maxColumn,
    alignSelf: 'center',
    paddingHorizontal: PICKER_MARGIN,
    paddingBottom: 28,
    gap: 16,
  },
}));
