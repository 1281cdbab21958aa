import { isListSegment } from '@/model/kinds';
import type { Block, ListItem } from '@/model/records';
import { putBackInOrder, sortByAisle, unsortedShopping } from '@/smart/aisles';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { selectionAsync } from '@/ui/haptics';
import { isWritable, writeSegment } from '../../edits/writeNote';
import { OfferChip } from './OfferChip';

const MOST_REMEMBERED = 200;

/** Offers to sort a shopping list in the order of a supermarket. */
export function AisleLine({ block }: { block: Block }) {
  const dismissed = useNotes(({ settings }) => settings.aisleDismissed.includes(block.id));
  const list = dismissed ? null : unsortedShopping(block);
  const isDone = list?.items.every(({ text, done }) => done || text.trim() === '');
  if (!list || isDone || !isWritable(block.id)) return null;
  return (
    <OfferChip
      icon="cart-outline"
      text="Sort by aisle?"
      accessibilityLabel="Sort by aisle"
      accessibilityHint="Puts the list in supermarket order. Undo puts it back."
      onPress={() => sort(block.id, list.id, list.items)}
      closeLabel="No thanks, keep this order"
      onClose={() => dismiss(block.id)}
    />
  );
}

function sort(blockId: string, listId: string, before: readonly ListItem[]): void {
  const order = (change: (items: readonly ListItem[]) => readonly ListItem[]) =>
    writeSegment(blockId, listId, (list) =>
      isListSegment(list) ? { ...list, items: change(list.items) } : list,
    );
  order(sortByAisle);
  void selectionAsync();
  const undo = () => {
    order((items) => putBackInOrder(items, before));
    dismiss(blockId);
  };
  offerUndo('Sorted by aisle', undo, { durationMs: 5000 });
}

function dismiss(blockId: string): void {
  const { settings, updateSettings } = useNotes.getState();
  const others = settings.aisleDismissed.filter((id) => id !== blockId);
  updateSettings({ aisleDismissed: [...others, blockId].slice(-MOST_REMEMBERED) });
}
