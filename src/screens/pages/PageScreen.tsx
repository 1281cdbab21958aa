import { Redirect, Stack, useLocalSearchParams } from 'expo-router';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { PageView } from './PageView';

/** A page by its address, with its notes to read and write. */
export function PageScreen() {
  const { id = '', block } = useLocalSearchParams<{ id: string; block?: string }>();
  const exists = useNotes(({ data }) => own(data.pages, id) !== undefined);
  if (!exists) return <Redirect href="/pages" />;
  return (
    <>
      <Stack.Screen options={{ title: '' }} />
      <PageView pageId={id} focusBlockId={block || undefined} />
    </>
  );
}
