import type { ReactNode } from 'react';
import { deleteNote } from '@/editor/actions/deleteNote';
import { saveOrRemove } from '@/editor/actions/saveOrRemove';
import { NOTE_RESTS } from './places';
import { Swipeable } from './Swipeable';
import { SwipePanels } from './SwipePanels';

type SwipeRowProps = {
  id: string;
  saved: boolean;
  enabled: boolean;
  children: ReactNode;
};

/** Swiped to the left a note can be deleted, to the right saved; a long swipe does it at once. */
export function SwipeRow({ id, saved, enabled, children }: SwipeRowProps) {
  const remove = () => deleteNote(id);
  const save = () => saveOrRemove(id);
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
            blockId={id}
            saved={saved}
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
