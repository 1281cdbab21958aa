/** After so many seconds everything in a gem's light is back where it began. */
export const LOOP = 60;

/** One picture a second is enough for what drifts. */
export const PICTURES = 60;
