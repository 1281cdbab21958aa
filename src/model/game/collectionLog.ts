import type { FoundKey } from './belongings';
import { FOES } from './foes';
import type { GameSave } from './gameSave';
import { ALL_GEAR } from './gear';
import { FINDS } from './items';
import { PETS } from './pets';

type LogEntry = {
  /** What the save's `found` holds once it is found. */
  readonly key: FoundKey;
  readonly name: string;
  readonly emoji: string;
};

type Findable = { readonly id: string; readonly name: string; readonly emoji: string };

const section = (
  title: string,
  kind: 'item' | 'gear' | 'foe' | 'pet',
  all: readonly Findable[],
) => ({
  title,
  entries: all.map(({ id, name, emoji }): LogEntry => ({ key: `${kind}:${id}`, name, emoji })),
});

/** All there is to find. */
export const COLLECTION_LOG = [
  section('Finds', 'item', FINDS),
  section('Gear', 'gear', ALL_GEAR),
  section('Foes beaten', 'foe', FOES),
  section('Pets', 'pet', PETS),
] as const;

const ENTRIES = COLLECTION_LOG.flatMap(({ entries }) => entries);

export const logCount = ({ found }: GameSave): { found: number; total: number } => ({
  found: ENTRIES.filter(({ key }) => found.includes(key)).length,
  total: ENTRIES.length,
});
