/** Does nothing on a phone, where each list is in a `Pullable`. */
export const followPulls = () => () => {};
