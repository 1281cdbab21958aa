/** After so many seconds everything in a gem's light is back where it began. */
export const LOOP = 60;

/** One a second is enough for what drifts, with so many steps between them. */
export const PICTURES = 60;
