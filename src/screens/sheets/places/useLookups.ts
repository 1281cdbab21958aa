import { useEffect, useState } from 'react';
import type { Place } from '@/model/notes/makeBlock';
import { maps } from '@/platform/maps';
import { position } from '@/platform/position';
import { useNotes } from '@/state/useNotes';
import { findPlace, scanCentre } from './findPlace';

/** How many requests run at the same time. */
const AT_ONCE = 3;

export type Lookup = {
  readonly name: string;
  /** Undefined until there is an answer, null when no place was found. */
  readonly place: Place | null | undefined;
  readonly ticked: boolean;
};

type Lookups = {
  readonly rows: readonly Lookup[];
  /** The user doesn't allow to locate the phone, which can't look places up without that. */
  readonly refused: boolean;
  readonly toggle: (name: string) => void;
};

/** Looks the names up while the screen is open. */
export function useLookups(pageId: string, names: readonly string[]): Lookups {
  const [rows, setRows] = useState(() => names.map(unanswered));
  const [refused, setRefused] = useState(false);

  useEffect(() => {
    if (!position.findsPlaces || names.length === 0) return;
    let closed = false;
    const waiting = [...names];
    const change = (name: string, answer: Partial<Lookup>) =>
      setRows((now) => now.map((row) => (row.name === name ? { ...row, ...answer } : row)));

    const lookUp = async () => {
      const { data } = useNotes.getState();
      const near = maps.available ? await scanCentre(data, pageId) : null;
      const mayLook = maps.available || (await position.allow().catch(() => false));
      if (!mayLook) setRefused(true);
      const work = async () => {
        for (let name = waiting.shift(); name && !closed; name = waiting.shift()) {
          const found = mayLook ? await findPlace(name, near) : null;
          if (closed) return;
          change(name, { place: found?.place ?? null, ticked: found?.isSure ?? false });
        }
      };
      await Promise.all(Array.from({ length: AT_ONCE }, work));
    };
    void lookUp();
    return () => {
      closed = true;
    };
  }, [pageId, names]);

  const toggle = (name: string) =>
    setRows((now) => now.map((row) => (row.name === name ? { ...row, ticked: !row.ticked } : row)));
  return { rows, refused, toggle };
}

/**
 * A name before its lookup. In the browser, which can't look places up, the name alone makes the
 * place.
 */
const unanswered = (name: string): Lookup => ({
  name,
  place: position.findsPlaces ? undefined : { name, address: '' },
  ticked: false,
});
