import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { EmptyState } from '@/brand/EmptyState';
import { EndLine } from '@/brand/EndLine';
import { FlashWrap } from '@/editor/column/FlashWrap';
import { type ColumnHandle, WritingColumn } from '@/editor/column/WritingColumn';
import { GlidingRows, glidingRow } from '@/editor/drag/GlidingRows';
import { savedBlocks } from '@/model/notes/noteLists';
import type { Block } from '@/model/records';
import { device } from '@/platform/device';
import { useUI } from '@/state/useUI';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { leaving } from '@/ui/motion/leaving';
import { glideIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { OnlyNear } from '@/ui/scroll/OnlyNear';
import { useBatches } from '@/ui/scroll/useBatches';
import { mark } from '@/ui/timing/timingMarks';
import { useShownOnce } from '@/ui/timing/useShownOnce';
import { useTabData } from '@/ui/useTabData';
import { useVoice } from '@/voice/say';
import { TabHeader } from '../TabHeader';
import { SavedNote } from './SavedNote';

const BY_MOUSE = 'Point at a note and choose Save under its ••• to keep it here.';

/**
 * How many notes render first, and how many more at a time while the user scrolls: each card is a
 * whole note.
 */
const FIRST = 5;
const STEP = 12;

/** The notes that the user keeps, each under the day or the page it is from. */
export function SavedScreen() {
  const { colors } = useTheme();
  const shown = useShownOnce();
  return (
    <View style={[styles.fill, { backgroundColor: colors.background }]}>
      <TabHeader title="Saved" />
      {shown && (
        <View style={styles.fill} onLayout={() => mark('saved-drawn')}>
          <SavedNotes />
        </View>
      )}
    </View>
  );
}

function SavedNotes() {
  useState(() => mark('saved-opened'));
  const reduced = useReducedMotion();
  const voice = useVoice();
  const notes = savedBlocks(useTabData());
  const { limit: shown, onScroll, onContentSizeChange } = useBatches(notes.length, FIRST, STEP);
  const limit = Math.max(shown, useSoughtLimit(notes));
  const column = useRef<ColumnHandle>(null);
  return (
    <WritingColumn ref={column} onScroll={onScroll} onContentSizeChange={onContentSizeChange}>
      {notes.length === 0 && (
        <View style={styles.middle}>
          <EmptyState
            kind="saved"
            title="Nothing saved yet"
            line={device.hasTouch ? voice.lines.emptySaved : BY_MOUSE}
          />
        </View>
      )}
      <GlidingRows glide={!reduced} leave={leaving(reduced)} />
      {notes.slice(0, limit).map((note, index) => (
        <Animated.View
          key={note.id}
          style={[styles.note, index < FIRST && glideIn(reduced, index)]}
          {...glidingRow(reduced)}
        >
          <FlashWrap
            blockId={note.id}
            active={false}
            onReveal={(...places) => column.current?.reveal(...places)}
          >
            {note.standalone ? (
              // It can be written in here, and a text field with the focus must stay.
              <SavedNote note={note} index={index} />
            ) : (
              <OnlyNear>
                {() => (
                  <View>
                    <SavedNote note={note} index={index} />
                  </View>
                )}
              </OnlyNear>
            )}
          </FlashWrap>
        </Animated.View>
      ))}
      {notes.length > 0 && limit >= notes.length && <EndLine text="Keep the good bits" top={4} />}
    </WritingColumn>
  );
}

/** How many notes to show so that one a search led to is among them. */
function useSoughtLimit(notes: readonly Block[]): number {
  const place = useUI(({ sought }) => notes.findIndex(({ id }) => id === sought?.blockId));
  const [limit, setLimit] = useState(0);
  if (place >= limit) setLimit(place + 1);
  return limit;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  middle: { flexGrow: 1, justifyContent: 'center' },
  // The first stamp begins below the fade under which the notes scroll away.
  note: { paddingTop: 20, paddingBottom: SPACE.blockGap - 20 },
});
