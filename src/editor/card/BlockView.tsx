import { memo } from 'react';
import { useUI } from '@/state/useUI';
import { DragGrip } from '../drag/DragGrip';
import { Card, type CardProps, CurrentNote } from './Card';
import { MovedStub } from './MovedStub';
import { SwipeRow } from './swipe/SwipeRow';

type BlockViewProps = CardProps & {
  allowSwipe?: boolean;
};

/** The card of a note: read until it is tapped, then the same card is where it is written. */
export function BlockView({ allowSwipe = true, ...note }: BlockViewProps) {
  const { block, onDelete } = note;
  if (block.movedTo) {
    return (
      <DragGrip>
        <MovedStub block={block} pageId={block.movedTo} />
      </DragGrip>
    );
  }
  return (
    <CurrentNote value={note}>
      <MovingCard
        id={block.id}
        saved={block.saved}
        standalone={block.standalone}
        onDelete={onDelete}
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
  allowSwipe: boolean;
};

/** What fingers move. Typing changes the note on the card and none of this. */
const MovingCard = memo(function MovingCard({ allowSwipe, ...note }: MovingCardProps) {
  const editing = useUI((ui) => ui.editing?.blockId === note.id);
  return (
    <SwipeRow {...note} enabled={allowSwipe && !editing}>
      <DragGrip>
        <Card />
      </DragGrip>
    </SwipeRow>
  );
});
