import { BUILD } from '@/platform/build';
import { onSignInLink } from '@/platform/links';
import { findUser } from './account/findUser';
import { useShare } from './useShare';
import { withPeople } from './withPeople';

/** A job: starts sync for sharing once the user is signed in. Until then, none of its code is loaded. */
export function startSharing(): () => void {
  if (!BUILD.share) return () => {};
  let running: Promise<() => void> | undefined;
  function begin(): void {
    running ??= withPeople().then(({ startShareSync, startPhotoRelay }) => {
      const stops = [startShareSync(), startPhotoRelay()];
      return () => {
        for (const stop of stops) stop();
      };
    });
    running.catch(() => {
      running = undefined;
    });
  }
  const stopFollowing = useShare.subscribe(({ user }) => user && begin());
  const stopLinks = onSignInLink((link) =>
    withPeople().then(({ followSignInLink }) => followSignInLink(link)),
  );
  if (useShare.getState().user) begin();
  else void findUser();
  return () => {
    stopFollowing();
    stopLinks();
    void running?.then((stop) => stop()).catch(() => {});
  };
}
