import { BRAND } from '../palette';
import { defineTheme } from './themeDef';

export const DEFAULT_THEME = defineTheme('ruvo', {
  name: 'Vellumary',
  light: {
    background: BRAND.paper,
    accent: BRAND.blue,
    navBar: '#EEF1F6',
    navPill: '#DCE6FB',
  },
  dark: {
    background: BRAND.deepNavy,
    accent: BRAND.blue,
    accentText: '#7AA5F8',
    onAccent: '#FFFFFF',
    accentSoft: '#172B52',
    accentSoftText: '#8FB3FF',
    cell: '#16213A',
    divider: '#223049',
    navBar: '#131D30',
    navPill: '#1F3A73',
  },
});
