import type { Leaving } from '@/ui/motion/leaving';

export type GlidingRowsProps = {
  glide: boolean;
  /** How a row leaves. A long list pays nothing for it until one does. */
  leave?: Leaving;
};
