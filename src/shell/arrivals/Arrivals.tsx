import { router, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { webAddressIn } from '@/model/arrivals/shareItem';
import { onShare } from '@/platform/incomingShares';
import type { IncomingShare } from '@/platform/incomingShares/types';
import { notifications } from '@/platform/notifications';
import { followDays } from '../days/followDays';
import { openToTyping } from './openToTyping';
import { onceUncovered, takeLinks } from './takeLinks';

/** Renders nothing. Opens what a link or a shared text asks for, or else a new note. */
export function Arrivals() {
  const path = usePathname();
  const isOnToday = useEffectEvent(() => path === '/');

  useEffect(() => {
    const stopDays = followDays(isOnToday);
    const typing = openToTyping(isOnToday);
    const links = takeLinks(typing.standAside);
    void links.started.then(() => {
      if (notifications.openedFromNotice()) typing.standAside();
      typing.begin();
    });
    const stopShares = onShare((shared) => {
      typing.standAside();
      onceUncovered(() => openShare(shared));
    });
    return () => {
      stopShares();
      links.stop();
      typing.stop();
      stopDays();
    };
  }, []);
  return null;
}

/** Opens a sheet for it, above those of earlier shares. */
function openShare(shared: IncomingShare): void {
  if ('file' in shared) {
    const { file: uri, name } = shared;
    router.push({ pathname: '/import-open', params: { uri, name } });
    return;
  }
  const { text, title } = shared;
  const url = webAddressIn(text) ?? '';
  router.push({ pathname: '/share', params: { text, url, pageTitle: title ?? '' } });
}
