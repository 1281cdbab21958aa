import type { Clip } from '@/ui/motion/keyframes';

export type GlidingRowsProps = {
  glide: boolean;
  /** How a row leaves. A long list pays nothing for it until one does. */
  leave?: Clip;
};
