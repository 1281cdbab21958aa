import { SHARE_TONE } from '@/sharing/shareLook';
import { inGrey } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';

/** The colours of everything about sharing. In Low Sensory they are grey. */
export function useShareTone() {
  const { dark, lowSensory } = useTheme();
  const tone = SHARE_TONE[dark ? 'dark' : 'light'];
  return lowSensory ? inGrey(tone) : tone;
}
