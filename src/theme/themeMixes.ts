/** How the theme changes from start to start, by the setting `randomTheme`. */
export const THEME_MIXES = [
  { id: 'off', label: 'Off', detail: 'Keep the theme you pick' },
  {
    id: 'seasonal',
    label: 'Seasonal',
    detail: 'The season’s theme, and holidays while they’re on',
  },
  { id: 'plus', label: 'Plus Shuffle', detail: 'A different plus theme each time' },
  { id: 'free', label: 'Classic Shuffle', detail: 'A different classic theme each time' },
  { id: 'mine', label: 'My Mix', detail: 'Shuffle the themes you choose' },
] as const;
