/** The themes that are won. */
export const GEM_IDS = [
  'sapphire',
  'emerald',
  'ruby',
  'obsidian',
  'opal',
  'royalhotdog',
  'wiggleton',
] as const;

export type GemId = (typeof GEM_IDS)[number];

export const isGem = (id: string | null): id is GemId => GEM_IDS.some((gem) => gem === id);

type GemInfo = {
  readonly id: Exclude<GemId, 'wiggleton'>;
  /** The odds to find it in a geode. */
  readonly odds: number;
  /** The colour of its glow and its glint. */
  readonly ink: string;
};

/** The gems that chance gives, the commonest first. The last one is won by skill. */
export const GEMS = [
  { id: 'sapphire', odds: 0.04, ink: '#2563EB' },
  { id: 'emerald', odds: 1 / 60, ink: '#059669' },
  { id: 'ruby', odds: 1 / 150, ink: '#E11D48' },
  { id: 'obsidian', odds: 0.0025, ink: '#D4AF37' },
  { id: 'opal', odds: 0.001, ink: '#A78BFA' },
  { id: 'royalhotdog', odds: 0.001, ink: '#F5C542' },
] as const satisfies readonly GemInfo[];

export type FoundGem = (typeof GEMS)[number]['id'];

/**
 * The gem of a draw between 0 and 1, or null for none, which is what most draws give. `scale` makes all of
 * them more or less likely.
 */
export function drawGem(roll: number, scale = 1): FoundGem | null {
  let sum = 0;
  for (const { id, odds } of GEMS.toReversed()) {
    sum += odds * scale;
    if (roll < sum) return id;
  }
  return null;
}

/** How many of the gems in geodes are won: "2/6 unlocked". */
export const gemsLabel = (won: readonly string[]): string =>
  `${GEMS.filter(({ id }) => won.includes(id)).length}/${GEMS.length} unlocked`;
