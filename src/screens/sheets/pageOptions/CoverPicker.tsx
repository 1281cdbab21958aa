import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { EmojiGrid } from '@/ui/choices/EmojiGrid';

/** Lets the user choose a page's emoji. */
export function CoverPicker({ pageId }: { pageId: string }) {
  const emoji = useNotes(({ data }) => own(data.pages, pageId)?.emoji);
  const wear = (next: string | undefined) =>
    useNotes.getState().updatePage(pageId, { emoji: next });
  return <EmojiGrid label="Cover emoji" value={emoji} onChange={wear} />;
}
