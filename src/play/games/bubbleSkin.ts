/** The colours of the fidget toys: bubblegum. */
export const BUBBLE_SKIN = {
  bg: '#FFF0F7',
  border: '#FF4FA3',
  title: '#7C3AED',
  dim: '#8B5A7A',
  ink: '#2A1030',
  accent: '#FF4FA3',
  soft: '#FFD6EA',
} as const;
