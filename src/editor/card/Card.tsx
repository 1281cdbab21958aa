import { createContext, useContext, useMemo } from 'react';
import { View } from 'react-native';
import { focusKeys } from '@/model/notes/focusKeys';
import { noteName } from '@/model/notes/noteName';
import { scheduleOf } from '@/model/notes/schedules';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { showMoment } from '@/model/time/clockTime';
import { asShownAt } from '@/model/time/utcOffset';
import { useIsPaused } from '@/people/useIsPaused';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { useClockPref } from '@/ui/time/useClockPref';
import { type CardHandlers, cardActions } from '../actions/noteActions';
import { beginEdit } from '../edits/editSession';
import { WritingSurface } from '../field/WritingSurface';
import type { StartEdit } from '../reading/segmentViewProps';
import { sideOfTexts } from '../rows/rowSides';
import { SegmentView } from '../segments/SegmentView';
import { CardFrame } from './CardFrame';
import { CardMenu } from './CardMenu';
import { cardMarks } from './cardMarks';
import { MarksLine } from './MarksLine';
import { NoteBoundary } from './NoteBoundary';
import { FooterOffers } from './offers/FooterOffers';
import { TitleRow } from './TitleRow';
import { TypedCard } from './TypedCard';
import { useCardAccess } from './useCardAccess';

/** What the surrounding list decides for its cards. */
export type CardPlace = CardHandlers & {
  /** A saved note wears a sticker, except where all notes are saved. */
  savedSticker?: boolean;
};

/**
 * Holds nothing that typing changes: with each new value, React searches every row of the note for
 * consumers.
 */
export const CurrentPlace = createContext<CardPlace>({});

/** What is on a card: the note with its marks, read or written. */
export function Card({ id }: { id: string }) {
  const place = useContext(CurrentPlace);
  const block = useNotes((notes) => own(notes.data.blocks, id));
  return (
    block && (
      <NoteBoundary block={block}>
        <CardContent {...place} block={block} />
      </NoteBoundary>
    )
  );
}

function CardContent({ block, savedSticker = true, ...handlers }: CardPlace & { block: Block }) {
  const editing = useUI((ui) => ui.editing?.blockId === block.id);
  const startEdit = useStartEdit(block, handlers.onOpen);
  const actions = cardActions(block, handlers);
  const a11y = useCardAccess(actions, handlers.onOpen !== undefined);

  const theme = useTheme();
  const schedule = useNotes(({ settings }) => scheduleOf(settings, block));
  const showsTime = useNotes(({ settings }) => settings.showTimestamps) && !block.pageId;
  const { shared, pinned } = block;
  const isPaused = useIsPaused(shared);
  const marks = useMemo(
    () => cardMarks({ shared, pinned, isPaused }, schedule, theme),
    [shared, pinned, isPaused, schedule, theme],
  );
  const clock = useClockPref();
  const time = showsTime ? showMoment(asShownAt(block.createdAt, block.utcOffset), clock) : null;
  const side = sideOfTexts([noteName(block)]);

  return (
    <WritingSurface active={editing} noteId={block.id}>
      <CardFrame tone={marks[0]?.tone}>
        {(marks.length > 0 || time) && (
          <MarksLine
            marks={marks}
            time={time}
            hidesTime={editing}
            hasSticker={savedSticker && block.saved}
            side={side}
          />
        )}
        <TitleRow
          block={block}
          side={side}
          sticker={savedSticker}
          editing={editing}
          onPress={(offset) => startEdit(focusKeys.title(block.id), offset)}
          a11y={a11y}
        />
        <CardMenu block={block} side={side} actions={actions} editing={editing} />
        <View style={{ gap: SPACE.segmentGap }}>
          {block.segments.map((seg) => (
            <SegmentView
              key={seg.id}
              block={block}
              seg={seg}
              editing={editing}
              startEdit={startEdit}
              a11y={a11y}
            />
          ))}
        </View>
        <TypedCard blockId={block.id} />
        <FooterOffers block={block} editing={editing} />
      </CardFrame>
    </WritingSurface>
  );
}

/**
 * The callback with which the parts of a note open it: at the field and the character that were
 * tapped.
 */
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
