import { memo } from 'react';
import { useUI } from '@/state/useUI';
import { DragGrip } from '../drag/DragGrip';
import type { DragGesture } from '../drag/types';
import { Card, type CardProps, CurrentNote } from './Card';
import { MovedStub } from './MovedStub';
import { SwipeRow } from './swipe/SwipeRow';

type BlockViewProps = CardProps & {
  /** Drags the card in its list. */
  drag?: DragGesture;
  allowSwipe?: boolean;
};

/** The card of a note: read until it is tapped, then the same card is where it is written. */
export function BlockView({ drag, allowSwipe = true, ...note }: BlockViewProps) {
  const { block, onDelete } = note;
  if (block.movedTo) {
    const stub = <MovedStub block={block} pageId={block.movedTo} />;
    return drag ? <DragGrip gesture={drag}>{stub}</DragGrip> : stub;
  }
  return (
    <CurrentNote value={note}>
      <MovingCard
        id={block.id}
        saved={block.saved}
        standalone={block.standalone}
        onDelete={onDelete}
        drag={drag}
        allowSwipe={allowSwipe}
      />
    </CurrentNote>
  );
}

type MovingCardProps = {
  id: string;
  saved: boolean;
  standalone?: boolean;
  onDelete?: () => void;
  drag?: DragGesture;
  allowSwipe: boolean;
};

/** What fingers move. Typing changes the note on the card and none of this. */
const MovingCard = memo(function MovingCard({ drag, allowSwipe, ...note }: MovingCardProps) {
  const editing = useUI((ui) => ui.editing?.blockId === note.id);
  return (
    <SwipeRow {...note} enabled={allowSwipe && !editing}>
      {drag ? (
        <DragGrip gesture={drag}>
          <Card />
        </DragGrip>
      ) : (
        <Card />
      )}
    </SwipeRow>
  );
});
