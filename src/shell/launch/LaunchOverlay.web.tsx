/** `splash.web.ts` has this animation for browsers. */
export const LaunchOverlay = () => null;
