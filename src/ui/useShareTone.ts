import { SHARE_TONE } from '@/sharing/shareLook';
import { inGrey } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';

/** The colours of all that is shared, which are greys in Low Sensory. */
export function useShareTone() {
  const { dark, lowSensory } = useTheme();
  const tone = SHARE_TONE[dark ? 'dark' : 'light'];
  return lowSensory ? inGrey(tone) : tone;
}
