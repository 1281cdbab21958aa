import type { DressSurroundings, SetScheme, WantsHighContrast } from './types';
import './surroundings.css';

export const setScheme: SetScheme = (scheme) => {
  document.documentElement.style.colorScheme = scheme ?? 'light dark';
};

export const wantsHighContrast: WantsHighContrast = async () =>
  matchMedia('(prefers-contrast: more)').matches;

export const dressSurroundings: DressSurroundings = (colors) => {
  const { style } = document.documentElement;
  for (const [role, colour] of Object.entries(colors)) {
    style.setProperty(`--${role.replace(/[A-Z]/g, (big) => `-${big.toLowerCase()}`)}`, colour);
  }
};
