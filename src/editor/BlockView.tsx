import { useMemo } from 'react';
import { View } from 'react-native';
import { showMoment } from '@/model/clockLabel';
import { focusKeys } from '@/model/focusKeys';
import type { Block } from '@/model/records';
import { useNotes } from '@/model/store/useNotes';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { useClockPref } from '@/ui/useClockPref';
import { useUI } from '@/ui/useUI';
import { CardFrame } from './card/CardFrame';
import { type CardHandlers, cardActions } from './card/cardActions';
import { cardMarks } from './card/cardMarks';
import { FOOTER_OFFERS } from './card/footerOffers';
import { MarksLine } from './card/MarksLine';
import { MovedStub } from './card/MovedStub';
import { SegmentView } from './card/SegmentView';
import type { StartEdit } from './card/segmentViewProps';
import { TitleRow } from './card/TitleRow';
import { TypedCard } from './card/TypedCard';
import { useCardAccess } from './card/useCardAccess';
import { DragGrip } from './drag/DragGrip';
import type { DragGesture } from './drag/types';
import { beginEdit } from './editing';
import { SwipeRow } from './swipe/SwipeRow';
import { WritingSurface } from './WritingSurface';

type BlockViewProps = CardHandlers & {
  block: Block;
  /** Drags the card in its list. */
  drag?: DragGesture;
  allowSwipe?: boolean;
  /** A saved note wears a sticker, except where all notes are saved. */
  savedSticker?: boolean;
};

/** The card of a note: read until it is tapped, then the same card is where it is written. */
export function BlockView(props: BlockViewProps) {
  const { block } = props;
  if (block.movedTo) return <MovedStub block={block} pageId={block.movedTo} />;
  return <Card {...props} />;
}

function Card({
  block,
  drag,
  allowSwipe = true,
  savedSticker = true,
  ...handlers
}: BlockViewProps) {
  const editing = useUI((ui) => ui.editing?.blockId === block.id);
  const { onOpen } = handlers;
  const startEdit = useStartEdit(block, onOpen);
  const a11y = useCardAccess(cardActions(block, handlers), onOpen !== undefined);
  const hasSticker = savedSticker && block.saved;

  const theme = useTheme();
  const schedule = useNotes(({ settings }) =>
    settings.schedules.find(({ id }) => id === block.scheduleId),
  );
  const showsTime = useNotes(({ settings }) => settings.showTimestamps) && !block.pageId;
  const marks = cardMarks(block, schedule, theme);
  const clock = useClockPref();
  const time = showsTime && !editing ? showMoment(block.createdAt, clock) : null;

  const card = (
    <WritingSurface active={editing}>
      <CardFrame tone={marks[0]?.tone}>
        {(marks.length > 0 || time) && (
          <MarksLine marks={marks} time={time} hasSticker={hasSticker} />
        )}
        <TitleRow
          block={block}
          sticker={savedSticker}
          editing={editing}
          onPress={() => startEdit(focusKeys.title(block.id))}
          a11y={a11y}
        />
        <View style={{ gap: SPACE.segmentGap }}>
          {block.segments.map((seg) => (
            <SegmentView key={seg.id} {...{ block, seg, editing, startEdit, a11y }} />
          ))}
        </View>
        <TypedCard blockId={block.id} />
        {FOOTER_OFFERS.map((Offer) => (
          <Offer key={Offer.name} block={block} editing={editing} />
        ))}
      </CardFrame>
    </WritingSurface>
  );
  return (
    <SwipeRow block={block} enabled={allowSwipe && !editing} onDelete={handlers.onDelete}>
      {drag ? <DragGrip gesture={drag}>{card}</DragGrip> : card}
    </SwipeRow>
  );
}

/** How the parts of a note open it: at the field, and the character, that was tapped. */
function useStartEdit({ id, dayKey }: Block, onOpen: (() => void) | undefined): StartEdit {
  return useMemo(
    () => (focusKey, offset) => {
      if (onOpen) return onOpen();
      beginEdit(id, dayKey, focusKey);
      const { editing, requestFocus } = useUI.getState();
      if (focusKey && offset !== undefined && editing?.blockId === id) {
        requestFocus(focusKey, { start: offset, end: offset }, true);
      }
    },
    [id, dayKey, onOpen],
  );
}
