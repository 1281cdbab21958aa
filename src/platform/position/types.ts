export type Point = { readonly latitude: number; readonly longitude: number };

/** A point found by name, with the map's name for it. */
export type NamedPoint = Point & { readonly found: string };

/** The address of a point. Parts may be unknown. */
export type PostalAddress = {
  readonly name?: string | null;
  readonly streetNumber?: string | null;
  readonly street?: string | null;
  readonly city?: string | null;
  readonly subregion?: string | null;
  readonly region?: string | null;
  readonly postalCode?: string | null;
  readonly country?: string | null;
};

/** The phone's position, and the system's search for places, which needs a network. */
export type Position = {
  /** Whether `find` works. False in the browser. */
  readonly findsPlaces: boolean;
  /** Whether the application may read the position. Asks the user if they haven't decided. */
  allow(): Promise<boolean>;
  /** The current position, accurate to about a block. Fails if it isn't available. */
  here(): Promise<Point>;
  /**
   * The last position that the phone has read; null if there is none or it isn't allowed. Never asks the
   * user.
   */
  lastKnown(): Promise<Point | null>;
  /** The places for a name or an address, the likeliest first. Needs permission (`allow`). */
  find(text: string): Promise<readonly NamedPoint[]>;
  /** Null if nothing is known about the point. Needs permission (`allow`). */
  addressAt(point: Point): Promise<PostalAddress | null>;
};
