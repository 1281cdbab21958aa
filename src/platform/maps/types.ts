import type { Point } from '../position/types';

type MapPlace = Point & { readonly name: string; readonly address: string };

/** The system's map service, if it has one. */
export type Maps = {
  readonly available: boolean;
  /** The minutes from one point to another; null if unknown. Never rejects. */
  eta(origin: Point, destination: Point, walking: boolean): Promise<number | null>;
  /** The places of that name, those near the point first. Null without a map service. */
  search(query: string, near: Point | null): Promise<readonly MapPlace[] | null>;
};
