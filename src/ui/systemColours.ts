// With forced colours, an accessibility setting, the browser draws everything in the system's few colours. It
// replaces all background colours, and so shapes that are only a background would disappear.

/** For a shape that must stay visible: it gets the system's text colour. */
export const INKED = { dataSet: { inked: '' } };

/** For a sample of a colour: it keeps its own. */
export const PAINTED = { dataSet: { painted: '' } };
