// Who needs more contrast can have a browser draw everything in the system's few colours. It paints over
// all backgrounds, and with them over shapes that consist of nothing else.

/** A shape that is drawn in the system's colour for text. */
export const INKED = { dataSet: { inked: '' } };

/** A colour to choose: it stays as it is. */
export const PAINTED = { dataSet: { painted: '' } };
