import type { Point } from '../position/types';

type MapPlace = Point & { readonly name: string; readonly address: string };

/** A map that can be asked, where the system has one. */
export type Maps = {
  readonly available: boolean;
  /** The minutes from one point to another, or null. Never fails. */
  eta(origin: Point, destination: Point, walking: boolean): Promise<number | null>;
  /** The places of that name, those near the point first. Null where there is no such map. */
  search(query: string, near: Point | null): Promise<readonly MapPlace[] | null>;
};
