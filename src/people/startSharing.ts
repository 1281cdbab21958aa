import type { Millis } from '@/model/records';
import { BUILD } from '@/platform/build';
import { after } from '@/platform/clock';
import { onSignInLink } from '@/platform/links';
import { findUser } from './account/findUser';
import { useShare } from './useShare';
import { withPeople } from './withPeople';

const RETRY_MS: Millis = 30_000;

/** A job: starts sync for sharing once the user is signed in. Until then, none of its code is loaded. */
export function startSharing(): () => void {
  if (!BUILD.share) return () => {};
  let running: Promise<() => void> | undefined;
  let cancel = () => {};
  let isStopped = false;
  function begin(): void {
    if (running) return;
    cancel();
    running = withPeople().then(({ startShareSync, startPhotoRelay }) => {
      const stops = [startShareSync(), startPhotoRelay()];
      return () => {
        for (const stop of stops) stop();
      };
    });
    // The browser couldn't fetch the code.
    running.catch(() => {
      running = undefined;
      if (isStopped) return;
      cancel = after(RETRY_MS, () => useShare.getState().user && begin());
    });
  }
  const stopFollowing = useShare.subscribe(({ user }) => user && begin());
  const stopLinks = onSignInLink((link) =>
    withPeople().then(({ followSignInLink }) => followSignInLink(link)),
  );
  if (useShare.getState().user) begin();
  else void findUser();
  return () => {
    isStopped = true;
    cancel();
    stopFollowing();
    stopLinks();
    void running?.then((stop) => stop()).catch(() => {});
  };
}
