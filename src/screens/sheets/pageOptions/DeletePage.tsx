import { useNavigationContainerRef } from 'expo-router';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import type { ShareInfo } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { ask } from '@/ui/dialog/dialog';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { OptionIcon } from './OptionIcon';
import type { PageOptionsProps } from './pageOptionsProps';

type OpenRoute = { readonly params?: { readonly id?: string } };

/** Deletes the page after asking, and leaves its screen first. */
export function DeletePage({ page: { id, title, shared, locked } }: PageOptionsProps) {
  const closeSheets = useCloseSheets();
  const screens = useNavigationContainerRef();

  const confirm = async () => {
    const hasSaved = pageBlocks(useNotes.getState().data, id).some(({ saved }) => saved);
    const inTheOpen = locked && hasSaved ? ', where they can be read without unlocking' : '';
    const answer = await ask(
      `Delete “${title || UNTITLED_PAGE}”?`,
      `Its saved blocks stay in Saved${inTheOpen}. Everything else on the page goes.${whatOthersKeep(shared)}`,
      [
        { label: 'Cancel', kind: 'cancel' },
        { label: 'Delete Page', kind: 'destructive' },
      ],
    );
    if (answer !== 'Delete Page') return;
    closeSheets(() => {
      const onTop = screens.getCurrentRoute() as OpenRoute | undefined;
      if (onTop?.params?.id === id && screens.canGoBack()) screens.goBack();
      useNotes.getState().deletePage(id);
    });
  };

  return (
    <Section>
      <Row
        destructive
        label="Delete page"
        leading={<OptionIcon icon="trash-outline" destructive />}
        onPress={() => void confirm()}
      />
    </Section>
  );
}

/** Tells what happens for the others when a shared page is deleted. */
function whatOthersKeep(shared: ShareInfo | undefined): string {
  if (!shared) return '';
  return shared.mine
    ? ' It’s no longer shared then, and everyone keeps the copy they have.'
    : ' You leave it then, and everyone else keeps it.';
}
