/** A phone's lists tell of it themselves: see `Pullable`. */
export const followPulls = () => () => {};
