/**
 * Keeps the click that follows the current press from every control: a browser clicks whatever lies under
 * the finger or the mouse when it is lifted, also if that came only during the press.
 */
export type IgnoreClick = () => void;
