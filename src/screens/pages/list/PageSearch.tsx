import { memo, startTransition, useState } from 'react';
import { noteScroll } from '@/ui/scroll/scrolled';
import { SearchField } from '@/ui/text/SearchField';

/**
 * The search field of the Pages tab. Letters show at once, and the results follow in a transition.
 */
export const PageSearch = memo(function PageSearch(props: { onSearch: (text: string) => void }) {
  const [typed, setTyped] = useState('');
  const type = (text: string) => {
    noteScroll(); // Each letter moves the list.
    setTyped(text);
    startTransition(() => props.onSearch(text));
  };
  return <SearchField label="Search pages" text={typed} onChangeText={type} />;
});
