import type { WatchNear } from './types';

/** The browser looks by itself, and costs no scrolled frame. */
export const watchNear: WatchNear = (view, _onScrolled, listener, reach) => {
  const element = view as unknown as HTMLElement;
  const observer = new IntersectionObserver(
    (changes) => {
      // A tab that was left comes back as it stood.
      if (element.checkVisibility()) listener(changes.at(-1)?.isIntersecting === true);
    },
    { root: element.closest('[role="main"]'), rootMargin: `${100 * reach}% 0px` },
  );
  observer.observe(element);
  return () => observer.disconnect();
};
