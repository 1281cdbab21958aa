import { useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { Text } from 'react-native';
import type { Place } from '@/model/notes/makeBlock';
import { position } from '@/platform/position';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { useTheme } from '@/theme/useTheme';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SearchField } from '@/ui/text/SearchField';
import { useRouteTexts } from '../../useRouteTexts';
import { OptionIcon } from '../pageOptions/OptionIcon';
import { describePlace } from './describePlace';
import { insertPlace, type PlaceTarget } from './insertPlace';
import { usePlaceSearch } from './usePlaceSearch';

type Asked = PlaceTarget & { readonly q?: string };

/**
 * Finds a place by its name or by the phone's position, and inserts it where the sheet was opened
 * from.
 */
export function LocationSheet() {
  const asked = useRouteTexts<Asked>();
  const { blockId, pageId = '' } = asked;
  return (
    <PageSheet about={blockId ? { blockId } : { pageId }}>
      <FindPlace {...asked} />
    </PageSheet>
  );
}

function FindPlace({ q = '', ...target }: Asked) {
  const router = useRouter();
  const { colors } = useTheme();
  const [text, setText] = useState(q);
  const search = usePlaceSearch(text);
  const [locating, setLocating] = useState<'no' | 'busy' | 'refused' | 'failed'>('no');

  // Finding the phone's position takes a while, in which the user may search for a place or close the sheet.
  const latest = useRef<symbol>(null);
  useEffect(
    () => () => {
      latest.current = null;
    },
    [],
  );

  const isChosen = useRef(false);
  const choose = (place: Place) => {
    if (isChosen.current) return;
    isChosen.current = true;
    insertPlace(place, target);
    router.back();
  };
  const locate = async () => {
    const request = Symbol('request');
    latest.current = request;
    setLocating('busy');
    const place = await currentPlace().catch(() => 'failed' as const);
    if (latest.current !== request) return;
    if (place === 'failed' || place === 'refused') setLocating(place);
    else choose(place);
  };
  const message =
    locating === 'refused' ? REFUSED : locating === 'failed' ? FAILED : search.message;

  return (
    <CancelSheet title="Add Location">
      <SearchField
        label="Search for a place or address"
        text={text}
        autoFocus
        busy={search.busy || locating === 'busy'}
        onChangeText={(typed) => {
          setText(typed);
          latest.current = null;
          setLocating('no');
        }}
      />
      <Section>
        <Row
          label="Current Location"
          leading={<OptionIcon icon="navigate-outline" />}
          leadingWidth={20}
          onPress={locating === 'busy' ? undefined : () => void locate()}
        />
      </Section>
      {message && (
        <Text aria-live="polite" style={{ margin: 20, color: colors.secondary }}>
          {message}
        </Text>
      )}
      {search.places.length > 0 && (
        <Section title="Places" footer={position.findsPlaces ? undefined : NAME_ONLY}>
          {search.places.map((place) => (
            <Row
              key={[place.name, place.latitude, place.longitude].join()}
              label={place.name}
              detail={place.address || undefined}
              leading={<OptionIcon icon="location-outline" />}
              leadingWidth={20}
              onPress={() => choose(place)}
            />
          ))}
        </Section>
      )}
    </CancelSheet>
  );
}

const REFUSED = 'Location permission wasn’t granted. You can still search for a place.';
const FAILED = 'Couldn’t get your location right now.';
const NAME_ONLY = 'A browser can’t look places up, so this one comes without a map.';

/** The place where the phone is, if the user allows to locate it. */
async function currentPlace(): Promise<Place | 'refused'> {
  if (!(await position.allow())) return 'refused';
  const { latitude, longitude } = await position.here();
  const there = await position.addressAt({ latitude, longitude }).catch(() => null);
  return { ...describePlace(there, 'Current Location'), latitude, longitude };
}
