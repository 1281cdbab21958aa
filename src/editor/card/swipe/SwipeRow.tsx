import type { ReactNode } from 'react';
import { saveOrRemove } from '@/editor/actions/cardActions';
import { deleteBlockWithUndo } from '@/editor/actions/keepOrDelete';
import { NOTE_RESTS } from './places';
import { Swipeable } from './Swipeable';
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

/** Swiped to the left a note can be deleted, to the right saved; a long swipe does it at once. */
export function SwipeRow({ enabled, onDelete, children, ...note }: SwipeRowProps) {
  const remove = () => (onDelete ? onDelete() : deleteBlockWithUndo(note.id));
  const save = () => saveOrRemove(note, onDelete);
  return (
    <Swipeable
      enabled={enabled}
      rests={NOTE_RESTS}
      onFull={(to) => (to === -1 ? remove() : save())}
      style={REACH}
      beside={(swipe) => {
        const closing = (act: () => void) => () => {
          swipe.close();
          act();
        };
        return (
          <SwipePanels
            blockId={note.id}
            saved={note.saved}
            displacement={swipe.displacement}
            limit={swipe.limit}
            onDelete={closing(remove)}
            onSave={closing(save)}
            onClose={swipe.close}
          />
        );
      }}
    >
      {children}
    </Swipeable>
  );
}

/** A swipe may begin in the gap around the card. */
const REACH = {
  marginVertical: -14,
  paddingVertical: 14,
  marginHorizontal: -12,
  paddingHorizontal: 12,
} as const;
