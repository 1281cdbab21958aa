import { useLocalSearchParams } from 'expo-router';
import type { ReactNode } from 'react';
import { own } from '@/model/own';
import { BackdropsSheet } from './BackdropsSheet';
import { BrandSheet } from './BrandSheet';
import { ControlsSheet } from './ControlsSheet';
import { DrawingsSheet } from './DrawingsSheet';
import { PlaySheet } from './PlaySheet';
import type { SheetName } from './SheetLinks';
import { SquiggleSheet } from './SquiggleSheet';
import { ThemesSheet } from './ThemesSheet';
import { ToastsSheet } from './ToastsSheet';
import { TypeSheet } from './TypeSheet';
import { WardrobeSheet } from './WardrobeSheet';
import { WidgetsSheet } from './WidgetsSheet';

const SHEETS: Readonly<Record<SheetName, () => ReactNode>> = {
  controls: ControlsSheet,
  brand: BrandSheet,
  squiggle: SquiggleSheet,
  drawings: DrawingsSheet,
  play: PlaySheet,
  themes: ThemesSheet,
  backdrops: BackdropsSheet,
  toasts: ToastsSheet,
  type: TypeSheet,
  widgets: WidgetsSheet,
  wardrobe: WardrobeSheet,
};

/** What the application is made of: /gallery, /gallery?sheet=brand, squiggle, drawings, play, themes, backdrops, toasts, type, widgets or wardrobe. */
export default function Gallery() {
  const { sheet = 'controls' } = useLocalSearchParams<{ sheet?: string }>();
  const Sheet = own(SHEETS, sheet) ?? ControlsSheet;
  return <Sheet />;
}
