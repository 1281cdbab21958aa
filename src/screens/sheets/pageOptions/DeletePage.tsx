import { useNavigationContainerRef } from 'expo-router';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import { useNotes } from '@/state/useNotes';
import { ask } from '@/ui/dialog/dialog';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { OptionIcon } from './OptionIcon';
import type { PageOptionsProps } from './pageOptionsProps';

type OpenRoute = { readonly params?: { readonly id?: string } };

/** Asks, and then leaves no screen of the page behind. */
export function DeletePage({ page: { id, title } }: PageOptionsProps) {
  const closeSheets = useCloseSheets();
  const screens = useNavigationContainerRef();

  const confirm = async () => {
    const answer = await ask(
      `Delete “${title || UNTITLED_PAGE}”?`,
      'Its saved blocks stay in Saved. Everything else on the page goes.',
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
