import { useRouter } from 'expo-router';
import { removePageDuplicatesWithUndo } from '@/editor/actions/listActions';
import { pageBlocks } from '@/model/pages/pages';
import { placeCandidates } from '@/model/pages/placeCandidates';
import { duplicateCount } from '@/model/rows/listTools';
import { howMany } from '@/model/text/howMany';
import { useNotes } from '@/state/useNotes';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { OptionIcon } from './OptionIcon';
import type { PageOptionsProps } from './pageOptionsProps';

/** Puts the page's notes in order. */
export function TidyPage({ page: { id } }: PageOptionsProps) {
  const router = useRouter();
  const closeSheets = useCloseSheets();
  const names = useNotes(({ data }) => placeCandidates(data, id).length);
  const repeats = useNotes(({ data }) =>
    pageBlocks(data, id).reduce((sum, block) => sum + duplicateCount(block), 0),
  );
  return (
    <Section title="Tidy it">
      <Row
        label="Scan for Places"
        detail={
          names > 0
            ? `${howMany(names, 'name')} that could be places`
            : 'Finds places named on the page'
        }
        leading={<OptionIcon icon="map-outline" />}
        onPress={() => router.push({ pathname: '/scan-places', params: { id } })}
      />
      <Row
        label="Remove Repeats"
        detail={repeats > 0 ? `${repeats} in this page’s lists` : 'No repeats in this page’s lists'}
        leading={<OptionIcon icon="remove-circle-outline" dimmed={repeats === 0} />}
        onPress={
          repeats > 0 ? () => closeSheets(() => removePageDuplicatesWithUndo(id)) : undefined
        }
      />
    </Section>
  );
}
