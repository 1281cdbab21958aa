// Schemas for records from outside. TypeScript holds each one against the type of its record: a member that is
// forgotten, unknown or of another type doesn't compile.
import { checked, type Readable } from '@/model/settings/fields';
import { isNumber, isOneOf, isPlainRecord } from './checkValues';

/** Doesn't compile unless it reads every value of T: a forgotten colour would vanish from users' pages. */
type Exactly<T> = Readable<T> & { readonly takes?: (value: T) => void };
type Needed<T> = Exactly<T> & { readonly mayLack?: never; readonly mayDrop?: never };
type Optional<T> = Exactly<T> & { readonly mayLack: true; readonly mayDrop: boolean };

export type Shape<T> = {
  readonly [M in keyof T]-?: object extends Pick<T, M>
    ? Optional<Exclude<T[M], undefined>>
    : Needed<T[M]>;
};

/** A member that a record can do without: a wrong value is left out, and the record stays. */
export const optional = <T>({ read }: Exactly<T>): Optional<T> => ({
  read,
  mayLack: true,
  mayDrop: true,
});

/** A member that may be absent, and without which the record would mean something else. */
export const rightIfAny = <T>({ read }: Exactly<T>): Optional<T> => ({
  read,
  mayLack: true,
  mayDrop: false,
});

export const choiceOf = <const V>(...values: readonly V[]): Needed<V> =>
  checked(isOneOf(...values));

/** A number within bounds. One beyond them becomes the nearest that isn't. */
export const between = (least: number, most: number): Needed<number> => ({
  read: (value) => (isNumber(value) ? Math.min(Math.max(value, least), most) : undefined),
});

/** A list of which every entry can be read. */
export const list = <T>({ read }: Exactly<T>, most = Number.POSITIVE_INFINITY) => ({
  read: (value: unknown): readonly T[] | undefined => {
    if (!Array.isArray(value) || value.length > most) return undefined;
    let isSound = true;
    for (const stored of value) {
      const entry = read(stored);
      if (entry === undefined) return undefined;
      if (entry !== stored) isSound = false;
    }
    return isSound ? value : value.map((stored) => read(stored) as T);
  },
});

/** What can be read and is right as a whole. */
export const where = <T>({ read }: Exactly<T>, isRight: (value: T) => boolean): Needed<T> => ({
  read: (value) => {
    const found = read(value);
    return found !== undefined && isRight(found) ? found : undefined;
  },
});

/** The names of all members that any record has. */
const described = new Set<string>();

const OF_OTHERS = optional<unknown>({ read: () => undefined });
const ADDED_LATER = optional<unknown>({
  read: (value) => (typeof value === 'object' ? undefined : value),
});

/**
 * A member that the record's description lacks. One that only another kind of record has would pass it off as that
 * kind. One that no record has comes from a later version of the application: nothing here reads it, and it must
 * not be lost on its way through this device.
 */
const unknownMember = (name: string) =>
  described.has(name) || name in Object.prototype ? OF_OTHERS : ADDED_LATER;

/**
 * A record with these members. It comes back as it is when all of it is sound, else as a copy without what is
 * wrong, and as undefined when it can't do without that.
 *
 *     record<ListItem>({ id, text, done: optional(flag) }).read({ id: 'a', text: '', done: 7 })
 *     // { id: 'a', text: '' }
 */
export function record<T extends object>(shape: Shape<T>): Needed<T> {
  const members = new Map<string, Needed<unknown> | Optional<unknown>>(Object.entries(shape));
  for (const name of members.keys()) described.add(name);
  const needed = [...members.values()].filter(({ mayLack }) => !mayLack).length;

  const read = (value: unknown): T | undefined => {
    if (!isPlainRecord(value)) return undefined;
    let found = 0;
    const changes: [name: string, kept: unknown][] = [];
    for (const name in value) {
      const member = members.get(name) ?? unknownMember(name);
      const stored = value[name];
      const kept = member.read(stored);
      if (kept !== stored) {
        if (kept === undefined && !member.mayDrop) return undefined;
        changes.push([name, kept]);
      }
      if (kept !== undefined && !member.mayLack) found += 1;
    }
    if (found < needed) return undefined;
    return (changes.length > 0 ? mended(value, changes) : value) as T;
  };
  return { read };
}

function mended(value: object, changes: readonly [string, unknown][]): object {
  const members = new Map([...Object.entries(value), ...changes]);
  return Object.fromEntries([...members].filter(([, kept]) => kept !== undefined));
}
