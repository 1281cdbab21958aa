import { Fragment, memo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useWide } from '@/ui/window/useWide';
import { SideFade } from '../Gradients';
import { Still } from '../Still';
import type { Size } from '../size';
import { AURA_LAYERS } from './auraLayers';
import { auraLayers, auraRecipes } from './auraRecipes';

/** The still picture behind Today in a theme with decorations. */
export const PlusAura = memo(function PlusAura({ w, h, crazy }: Size & { crazy: boolean }) {
  const { id, colors, dark } = useTheme();
  const accent = useAccent();
  const { top } = useSafeAreaInsets();
  const wide = useWide();
  const look = {
    w,
    h,
    top,
    accent,
    background: colors.background,
    dark,
    boost: dark ? 1.4 : 1,
  };
  // In Crazy Style animated paw prints appear, and one trail is enough.
  const layers = auraLayers(auraRecipes(id)).filter((layer) => !(crazy && layer === 'paws'));
  return (
    <Still w={w} h={h}>
      {layers.map((layer) => (
        <Fragment key={layer}>{AURA_LAYERS[layer](look)}</Fragment>
      ))}
      {/* Around the sidebar's corners its plain background would meet the drawing in a line. */}
      {wide && <SideFade color={colors.background} width={0.5 * w} height={h} />}
    </Still>
  );
});
