import { router } from 'expo-router';
import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';

/** Makes an empty page and opens it beside the other pages, whichever tab is in front. */
export function newPage(): void {
  void impactAsync('light');
  const id = useNotes.getState().createPage();
  router.push({ pathname: '/(tabs)/(pages)/page/[id]', params: { id } });
}
