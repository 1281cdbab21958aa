import { useTheme } from '@/theme/useTheme';
import { useCrazy } from '@/ui/motion/crazy';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** Whether the theme's check marks move behind Today. */
export function useBackdropOn(): boolean {
  const { plus } = useTheme();
  const crazy = useCrazy();
  const reduced = useReducedMotion();
  return plus !== null && crazy && !reduced;
}
