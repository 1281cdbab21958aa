import type { GemId } from '@/model/play/gems';
import type { GemPattern } from '@/ui/haptics';

/** The haptics of each gem. */
export const GEM_HAPTICS: Readonly<Record<GemId, GemPattern>> = {
  sapphire: [
    [0, 'rigid'],
    [70, 'light'],
  ],
  emerald: [
    [0, 'soft'],
    [60, 'medium'],
    [130, 'rigid'],
  ],
  ruby: [
    [0, 'heavy'],
    [110, 'light'],
    [160, 'light'],
    [210, 'light'],
  ],
  obsidian: [
    [0, 'rigid'],
    [60, 'heavy'],
    [200, 'soft'],
    [260, 'soft'],
  ],
  opal: [
    [0, 'soft'],
    [70, 'light'],
    [140, 'medium'],
    [210, 'heavy'],
    [320, 'light'],
    [380, 'light'],
  ],
  royalhotdog: [
    [0, 'heavy'],
    [90, 'heavy'],
    [220, 'light'],
    [270, 'light'],
    [320, 'medium'],
  ],
  wiggleton: [
    [0, 'heavy'],
    [120, 'heavy'],
    [240, 'heavy'],
    [480, 'rigid'],
    [540, 'light'],
    [600, 'light'],
    [660, 'medium'],
    [760, 'heavy'],
  ],
};
