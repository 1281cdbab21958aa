import { useLocalSearchParams } from 'expo-router';
import { own } from '@/model/own';
import { ControlsSheet } from './ControlsSheet';
import { DrawingsSheet } from './DrawingsSheet';
import { ThemesSheet } from './ThemesSheet';
import { TypeSheet } from './TypeSheet';

const SHEETS: Readonly<Record<string, () => React.ReactNode>> = {
  controls: ControlsSheet,
  drawings: DrawingsSheet,
  themes: ThemesSheet,
  type: TypeSheet,
};

/** What the application is made of: /gallery, /gallery?sheet=themes, drawings or type. */
export default function Gallery() {
  const { sheet = 'controls' } = useLocalSearchParams<{ sheet?: string }>();
  const Sheet = own(SHEETS, sheet) ?? ControlsSheet;
  return <Sheet />;
}
