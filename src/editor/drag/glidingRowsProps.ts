import type { Clip } from '@/ui/motion/keyframes';

export type GlidingRowsProps = {
  glide: boolean;
  /** The animation of a row that leaves. Rows cost nothing for it until then. */
  leave?: Clip;
};
