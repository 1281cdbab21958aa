import { memo, useMemo } from 'react';
import type { Block } from '@/model/records';
import { useUI } from '@/state/useUI';
import { DragGrip } from '../drag/DragGrip';
import { Card, type CardPlace, CurrentPlace } from './Card';
import { MovedStub } from './MovedStub';
import { SwipeRow } from './swipe/SwipeRow';

type BlockViewProps = CardPlace & {
  block: Block;
  allowSwipe?: boolean;
};

/** The card of a note. A tap turns its texts into fields, in the same card. */
export function BlockView({ block, allowSwipe = true, ...around }: BlockViewProps) {
  const { savedSticker, onOpen, onMove } = around;
  const place = useMemo(() => ({ savedSticker, onOpen, onMove }), [savedSticker, onOpen, onMove]);
  if (block.movedTo) {
    return (
      <DragGrip>
        <MovedStub block={block} pageId={block.movedTo} />
      </DragGrip>
    );
  }
  return (
    <CurrentPlace value={place}>
      <MovingCard id={block.id} saved={block.saved} allowSwipe={allowSwipe} />
    </CurrentPlace>
  );
}

type MovingCardProps = {
  id: string;
  saved: boolean;
  allowSwipe: boolean;
};

/**
 * The part that swiping and dragging move. Typing changes none of its props, so it doesn't
 * re-render.
 */
const MovingCard = memo(function MovingCard({ allowSwipe, ...note }: MovingCardProps) {
  const editing = useUI((ui) => ui.editing?.blockId === note.id);
  return (
    <SwipeRow {...note} enabled={allowSwipe && !editing}>
      <DragGrip>
        <Card id={note.id} />
      </DragGrip>
    </SwipeRow>
  );
});
