/** The colours of the geode game: a dark cave. */
export const CAVE_SKIN = {
  bg: '#231B17',
  border: '#C08A3E',
  title: '#F5C26B',
  dim: '#CDBBA7',
  ink: '#F3E7D8',
} as const;
