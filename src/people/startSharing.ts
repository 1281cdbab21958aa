import { BUILD } from '@/platform/build';
import { hasSignedIn } from './shareClient';
import { useShare } from './useShare';

/** Begins to share once somebody is signed in. Before that, nothing of it is even loaded. */
export function startSharing(): () => void {
  if (!BUILD.share) return () => {};
  let running: Promise<() => void> | undefined;
  function begin(): void {
    running ??= import('./people').then(({ startShareSync }) => startShareSync());
    running.catch(() => {
      running = undefined;
    });
  }
  const stopFollowing = useShare.subscribe(({ user }) => user && begin());
  void hasSignedIn().then((isSignedIn) => isSignedIn && begin());
  return () => {
    stopFollowing();
    void running?.then((stop) => stop()).catch(() => {});
  };
}
