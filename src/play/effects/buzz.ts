import { after } from '@/platform/clock';
import { exactImpactAsync, type GemPattern } from '@/ui/haptics';
import type { Buzz } from './themeEffects';

const PATTERNS: Readonly<Record<Buzz, GemPattern>> = {
  rumble: [
    [0, 'light'],
    [70, 'light'],
    [140, 'light'],
    [210, 'heavy'],
    [280, 'heavy'],
    [350, 'heavy'],
  ],
  patter: [
    [0, 'light'],
    [90, 'light'],
    [180, 'light'],
    [270, 'light'],
    [360, 'light'],
  ],
  bell: [
    [0, 'rigid'],
    [120, 'light'],
    [280, 'soft'],
  ],
  boing: [
    [0, 'heavy'],
    [180, 'medium'],
    [330, 'light'],
  ],
  light: [[0, 'light']],
};

export function buzz(pattern: Buzz): void {
  for (const [delay, strength] of PATTERNS[pattern]) {
    after(delay, () => void exactImpactAsync(strength));
  }
}
