// Fields of saved records. Each has a default (`first`) and reads a value from a file, the database or
// another device. The types of the records follow from their fields.
import {
  type Check,
  isBoolean,
  isDayKey,
  isNumber,
  isOneOf,
  isPlainRecord,
  isText,
  isTime,
} from '@/model/exchange/checkValues';
import { own } from '@/model/own';
import type { DayKey, Millis } from '@/model/records';

export type Readable<T> = {
  /** Undefined when nothing of the value can be used. */
  readonly read: (value: unknown) => T | undefined;
};
export type Field<T> = Readable<T> & { readonly first: T };
type Fields = Readonly<Record<string, Field<unknown>>>;

export type ValuesOf<F> = {
  readonly [Name in keyof F]: F[Name] extends Field<infer T> ? T : never;
};

/** Takes a value as it is when it passes the check. */
export const checked = <T>(check: Check): Readable<T> => ({
  read: (value) => (check(value) ? (value as T) : undefined),
});

export const flag = (first: boolean): Field<boolean> => ({ first, ...checked(isBoolean) });
export const text = (first = ''): Field<string> => ({ first, ...checked(isText) });
export const time = (first = 0): Field<Millis> => ({ first, ...checked(isTime) });

/** A whole number from 0, small enough that adding 1 still changes it. */
export const count = (first = 0): Field<number> => ({
  first,
  read: (value) =>
    isNumber(value) && value >= 0 && value < Number.MAX_SAFE_INTEGER
      ? Math.floor(value)
      : undefined,
});

/** One of these values. The first is the default. */
export const choice = <const V extends readonly [unknown, ...unknown[]]>(
  ...values: V
): Field<V[number]> => ({ first: values[0], ...checked(isOneOf(...values)) });

/** Null by default. */
export const maybe = <T>({ read }: Readable<T>): Field<T | null> => ({
  first: null,
  read: (value) => (value === null ? null : read(value)),
});
export const maybeDay = () => maybe<DayKey>(checked(isDayKey));

/** The value in a list, or an empty one when it can't be read. */
function found<T>({ read }: Readable<T>, value: unknown): readonly T[] {
  const result = read(value);
  return result === undefined ? [] : [result];
}

/** The entries that can be read. */
export const listOf = <T>(entry: Readable<T>): Field<readonly T[]> => ({
  first: [],
  read: (value) =>
    Array.isArray(value) ? value.flatMap((stored) => found(entry, stored)) : undefined,
});
export const texts = () => listOf(text());

/** The members that can be read, whatever their names. */
export const mapOf = <T>(member: Readable<T>): Field<Readonly<Record<string, T>>> => ({
  first: {},
  read: (value) => {
    if (!isPlainRecord(value)) return undefined;
    // Without a copy where possible: every start reads maps of thousands, and nearly all are sound.
    const isSound = Object.values(value).every((stored) => member.read(stored) === stored);
    if (isSound) return value as Readonly<Record<string, T>>;
    const members = Object.entries(value).flatMap(([name, stored]) =>
      found(member, stored).map((result) => [name, result] as const),
    );
    return Object.fromEntries(members);
  },
});

/**
 * A record with these members. One that is missing or unreadable gets its default, and members that only
 * a later version knows stay in the record.
 *
 *     record({ count: count(), best: count() }).read({ count: 3, best: 'x' }) // { count: 3, best: 0 }
 */
export function record<F extends Fields>(fields: F): Field<ValuesOf<F>> {
  const members = Object.entries(fields);
  const fill = (choose: (field: Field<unknown>, name: string) => unknown) =>
    Object.fromEntries(members.map(([name, field]) => [name, choose(field, name)])) as ValuesOf<F>;
  return {
    first: fill(({ first }) => first),
    read: (value) =>
      isPlainRecord(value)
        ? { ...value, ...fill((field, name) => readOrFirst(field, own(value, name))) }
        : undefined,
  };
}

/** Like `record`, but undefined when a member is missing or unreadable. */
export const whole = <F extends Fields>(fields: F): Readable<ValuesOf<F>> => ({
  read: (value) =>
    isPlainRecord(value) &&
    Object.entries(fields).every(([name, field]) => found(field, own(value, name)).length > 0)
      ? record(fields).read(value)
      : undefined,
});

const readOrFirst = <T>(field: Field<T>, value: unknown): T => {
  const [result = field.first] = found(field, value);
  return result;
};
