import { openAppSettings } from '@/platform/links';
import { useTheme } from '@/theme/useTheme';
import { TravelChip } from './TravelChip';
import type { Locating } from './useHere';

const TEXTS: Readonly<Record<Locating, string>> = {
  idle: 'From here',
  busy: 'Finding you…',
  denied: openAppSettings ? 'Location is off · Settings' : 'Location is off · Try again',
  failed: 'Couldn’t find you · Try again',
};

type FromHereChipProps = { place: string; state: Locating; onPress: () => void };

/** Offers to measure the way from the user to the next place. */
export function FromHereChip({ place, state, onPress }: FromHereChipProps) {
  const { colors } = useTheme();
  const text = TEXTS[state];
  return (
    <TravelChip
      icon="navigate-outline"
      text={text}
      label={state === 'idle' ? `${text}: travel time to ${place} from where you are` : text}
      color={colors.accentSoftText}
      style={{ backgroundColor: colors.accentSoft }}
      disabled={state === 'busy'}
      onPress={onPress}
    />
  );
}
