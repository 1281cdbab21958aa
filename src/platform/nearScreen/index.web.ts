import type { WatchNear } from './types';

/** Uses the browser's own observer, which doesn't slow down scrolling. */
export const watchNear: WatchNear = (view, _onScrolled, listener, reach) => {
  const element = view as unknown as HTMLElement;
  const observer = new IntersectionObserver(
    (changes) => {
      // Ignore changes because a tab is hidden, so that its views are still there when the user returns.
      if (element.checkVisibility()) listener(changes.at(-1)?.isIntersecting === true);
    },
    { root: element.closest('[role="main"]'), rootMargin: `${100 * reach}% 0px` },
  );
  observer.observe(element);
  return () => observer.disconnect();
};
