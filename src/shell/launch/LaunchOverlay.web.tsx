/** The browser's was there before anything else: see its splash. */
export const LaunchOverlay = () => null;
