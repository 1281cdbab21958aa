import { memo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { BRAND_FONT } from '@/theme/fonts';
import { SPACE } from '@/theme/typeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Glass } from '@/ui/Glass';
import { selectionAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { EdgeFade } from '@/ui/scroll/EdgeFade';
import { useSidebarRoom } from '@/ui/window/useWide';
import { doneEditing } from '../edits/editSession';
import { WritingSurface } from '../field/WritingSurface';
import { BarButton, BarLetters } from './BarButton';
import { KeyboardEdge } from './KeyboardEdge';
import { QuickButtons } from './QuickButtons';
import { StyleButtons } from './StyleButtons';
import { useBarByKey } from './useBarByKey';
import { useBarShown } from './useBarShown';

/** The strip over the keyboard while a note is written. */
export function AccessoryBar() {
  const blockId = useUI((ui) => ui.editing?.blockId);
  const shown = useBarShown();
  return shown && blockId ? <Bar key={blockId} blockId={blockId} /> : null;
}

const Bar = memo(function Bar({ blockId }: { blockId: string }) {
  const [showsStyles, setShowsStyles] = useState(false);
  useBarByKey();
  const onPage = useNotes((notes) => Boolean(own(notes.data.blocks, blockId)?.pageId));
  return (
    <KeyboardEdge gap={useGap()}>
      <View style={{ paddingLeft: useSidebarRoom() }} pointerEvents="box-none">
        <WritingSurface role="toolbar" aria-label="Writing" style={styles.bar}>
          <Ground />
          <Glass style={styles.capsule}>
            <ScrollView
              horizontal
              showsHorizontalScrollIndicator={false}
              keyboardShouldPersistTaps="always"
              contentContainerStyle={styles.buttons}
            >
              <BarButton
                label={showsStyles ? 'Hide formatting' : 'Formatting'}
                selected={showsStyles}
                onPress={() => {
                  void selectionAsync();
                  setShowsStyles(!showsStyles);
                }}
              >
                <BarLetters text="Aa" size={18} />
              </BarButton>
              {showsStyles ? (
                <StyleButtons blockId={blockId} />
              ) : (
                <QuickButtons blockId={blockId} onPage={onPage} />
              )}
            </ScrollView>
          </Glass>
          <DoneButton />
        </WritingSurface>
      </View>
    </KeyboardEdge>
  );
});

const HEIGHT = 44;
const GAP = 8;
/** Lower keyboards are only bars of suggestions, which leave the system's own bar below them. */
const WHOLE_KEYBOARD = 120;

/** The space below the bar: over the keyboard or the block picker only a small gap. */
function useGap(): number {
  const { bottom } = useSafeAreaInsets();
  const keyboard = useUI((ui) => ui.keyboardHeight);
  const picker = useUI((ui) => ui.picker?.height ?? 0);
  if (keyboard > 0) return keyboard >= WHOLE_KEYBOARD ? GAP : bottom + GAP;
  return (picker || bottom) + GAP;
}

/** Fades out what scrolls behind the bar. */
function Ground() {
  const { colors } = useTheme();
  const onPicker = useUI((ui) => ui.picker !== null);
  const below = useGap();
  // The block picker has a fade of its own, as wide as itself.
  if (onPicker) return null;
  return (
    <View style={[styles.ground, { bottom: -below }]}>
      <EdgeFade edge="bottom" color={colors.background} height={below + HEIGHT} solid={below + 6} />
    </View>
  );
}

function DoneButton() {
  const { colors } = useTheme();
  const accent = useAccent();
  return (
    <Bouncy
      role="button"
      hitSlop={6}
      style={[styles.done, { backgroundColor: accent }]}
      onPress={doneEditing}
    >
      <Text style={[styles.doneText, { color: colors.onAccent }]}>Done</Text>
    </Bouncy>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignSelf: 'center',
    width: '100%',
    maxWidth: SPACE.maxColumn,
    paddingHorizontal: 8,
    gap: 8,
    pointerEvents: 'box-none',
  },
  ground: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  capsule: { flex: 1, height: HEIGHT, borderRadius: 22, overflow: 'hidden' },
  // Where the screen is too narrow for all buttons, they scroll.
  buttons: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 6,
  },
  done: { height: HEIGHT, justifyContent: 'center', paddingHorizontal: 20, borderRadius: 22 },
  doneText: { fontFamily: BRAND_FONT.semibold, fontSize: 17, lineHeight: 22 },
});
