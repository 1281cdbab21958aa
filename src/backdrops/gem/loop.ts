/** How long the lights of a gem take until all are back where they began. */
export const LOOP_SECONDS = 60;

/** One keyframe a second is enough for slow lights. */
export const LOOP_STEPS = 60;
