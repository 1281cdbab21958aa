/** The phone presses every control with the keys of a keyboard by itself. */
export const useSpaceKey = (): void => {};
