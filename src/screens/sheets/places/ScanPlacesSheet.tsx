import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { placeCandidates } from '@/model/pages/placeCandidates';
import { position } from '@/platform/position';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { useTheme } from '@/theme/useTheme';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { PickMark } from '@/ui/sheet/PickMark';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { addPlacesToPage } from './addPlacesToPage';
import { type Lookup, useLookups } from './useLookups';

/** Finds names of places on a page, looks them up, and adds them as places. */
export function ScanPlacesSheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <PageSheet about={{ pageId: id }}>
      <ScanPlaces pageId={id} />
    </PageSheet>
  );
}

function ScanPlaces({ pageId }: { pageId: string }) {
  const closeSheets = useCloseSheets();
  const [names] = useState(() => placeCandidates(useNotes.getState().data, pageId));
  const { rows, refused, toggle } = useLookups(pageId, names);
  const chosen = rows.flatMap(({ ticked, place }) => (ticked && place ? place : []));
  return (
    <CancelSheet
      title="Scan for Places"
      action={{
        label: chosen.length > 0 ? `Add ${chosen.length}` : 'Add',
        disabled: chosen.length === 0,
        onPress: () => closeSheets(() => addPlacesToPage(pageId, chosen)),
      }}
    >
      {names.length > 0 ? (
        <Section title={listTitle(rows)} footer={refused ? REFUSED : HOW}>
          {rows.map((row) => (
            <FoundRow key={row.name} row={row} onPress={() => toggle(row.name)} />
          ))}
        </Section>
      ) : (
        <Section footer="Scan for Places looks for names on this page, like a list of cafés or shops, and adds each one as a Place you can open in Maps.">
          <Row label="No place names on this page yet" />
        </Section>
      )}
    </CancelSheet>
  );
}

const listTitle = (rows: readonly Lookup[]) =>
  rows.some(({ place }) => place === undefined) ? 'Looking them up…' : 'Found on this page';

const REFUSED = 'Location permission is needed to search places on Android.';
const HOW = position.findsPlaces
  ? 'Each one ticked becomes a Place at the end of the page. The names are looked up with the phone’s map service; nothing else leaves your phone.'
  : 'Each one ticked becomes a Place at the end of the page. A browser can’t look places up, so they come without a map.';

function FoundRow({ row, onPress }: { row: Lookup; onPress: () => void }) {
  const { colors } = useTheme();
  const { name, place, ticked } = row;
  const label = place?.name || name;
  return (
    <Row
      label={label}
      detail={detailOf(row)}
      leading={
        place === undefined ? (
          <ActivityIndicator aria-label="Looking up" size={24} color={colors.secondary} />
        ) : (
          <PickMark picked={ticked} />
        )
      }
      leadingWidth={24}
      accessibilityLabel={`${label}, ${ticked ? 'ticked' : 'not ticked'}`}
      onPress={place ? onPress : undefined}
    />
  );
}

function detailOf({ place }: Lookup): string | undefined {
  if (place === undefined) return 'Looking…';
  if (place === null) return 'Not found';
  return place.address || (position.findsPlaces ? 'Found' : undefined);
}
