export type AppIcon = {
  readonly id: string;
  readonly name: string;
  /** What the phone calls it. The default icon has no name there. */
  readonly native: string | null;
  /** The gem that has to be won before it is offered. */
  readonly gem?: string;
};

const ORIGINAL: AppIcon = { id: 'original', name: 'Original', native: null };

/** `app.json` has the pictures, under their names on the phone. */
export const APP_ICONS: readonly AppIcon[] = [
  ORIGINAL,
  { id: 'midnight', name: 'Night Owl', native: 'Midnight' },
  { id: 'gold', name: 'Gold', native: 'Gold' },
  { id: 'instaglow', name: 'That Girl', native: 'ThatGirl' },
  { id: 'fyp', name: 'Zizaze Zid', native: 'PlayerOne' },
  { id: 'surfer', name: 'Stoked', native: 'Surfer' },
  { id: 'cat', name: 'Purrfect', native: 'Cat' },
  { id: 'goal', name: 'GOOOAL', native: 'Goal' },
];

/** What icons were called on phones that chose them long ago. */
const OLD_ICON_NAMES = new Map([
  ['instaglow', 'ThatGirl'],
  ['foryoupage', 'PlayerOne'],
]);

/** The present name of an icon, for one of its older names. */
export const renamedNative = (name: string | null): string | null =>
  OLD_ICON_NAMES.get(name?.toLowerCase() ?? '') ?? null;

export function iconForNative(name: string | null): AppIcon {
  const present = (renamedNative(name) ?? name)?.toLowerCase();
  return APP_ICONS.find(({ native }) => native && native.toLowerCase() === present) ?? ORIGINAL;
}

export const appIconLabel = ({ name }: AppIcon, selected: boolean): string =>
  selected ? `${name}, selected` : name;

export const visibleIcons = (gemsWon: readonly string[]): readonly AppIcon[] =>
  APP_ICONS.filter(({ gem }) => !gem || gemsWon.includes(gem));
