/**
 * Ignores the click that follows the current press. When the press ends, the browser clicks whatever is under the
 * finger or the mouse, even a control that appeared only during the press.
 */
export type IgnoreClick = () => void;
