export type Point = { readonly latitude: number; readonly longitude: number };

/** A point that was found by its name, and what the map calls it. */
export type NamedPoint = Point & { readonly found: string };

/** What stands at a point, as far as the phone knows it. */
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

/** Where the phone is, and what is where. Places are looked up by the system, over its network. */
export type Position = {
  /** Whether places can be looked up by name: no browser does that. */
  readonly findsPlaces: boolean;
  /** Whether the user lets the application know where they are. Asks those who haven't said. */
  allow(): Promise<boolean>;
  /** To about a block. Fails where it can't be found out. */
  here(): Promise<Point>;
  /** Where the phone was last, as far as that is known and allowed. Never asks. */
  lastKnown(): Promise<Point | null>;
  /** The places that a name or an address could mean, the likeliest first. Needs to be allowed. */
  find(text: string): Promise<readonly NamedPoint[]>;
  /** Null when nothing is known of the point. Needs to be allowed. */
  addressAt(point: Point): Promise<PostalAddress | null>;
};
