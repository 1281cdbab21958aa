export type AppIcon = {
  readonly id: string;
  readonly name: string;
  /** The icon's name in `app.json`. The default icon has none. */
  readonly native: string | null;
  /** Its background colour. */
  readonly ground: string;
  /** The gem that has to be won before it is offered. */
  readonly gem?: string;
};

const ORIGINAL: AppIcon = { id: 'original', name: 'Original', native: null, ground: '#F8FAFC' };

/** `app.json` has the image and background of each, under its `native` name. */
const APP_ICONS: readonly AppIcon[] = [
  ORIGINAL,
  { id: 'midnight', name: 'Night Owl', native: 'Midnight', ground: '#0B1423' },
  { id: 'gold', name: 'Gold', native: 'Gold', ground: '#241C0C' },
  { id: 'instaglow', name: 'That Girl', native: 'ThatGirl', ground: '#FDE8EC' },
  { id: 'fyp', name: 'Zizaze Zid', native: 'PlayerOne', ground: '#17122B' },
  { id: 'surfer', name: 'Stoked', native: 'Surfer', ground: '#0E7C86' },
  { id: 'cat', name: 'Purrfect', native: 'Cat', ground: '#F4A259' },
  { id: 'goal', name: 'GOOOAL', native: 'Goal', ground: '#1B7A3D' },
];

/** Names from older versions, which a phone may still have saved. */
const OLD_ICON_NAMES = new Map([
  ['instaglow', 'ThatGirl'],
  ['foryoupage', 'PlayerOne'],
]);

/** Today's name for an icon's old name; null for any other name. */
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
