import { router, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { webAddressIn } from '@/model/arrivals/shareItem';
import { onShare } from '@/platform/incomingShares';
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
    const stopShares = onShare(({ text, title }) => {
      typing.standAside();
      const url = webAddressIn(text) ?? '';
      onceUncovered(() =>
        router.push({ pathname: '/share', params: { text, url, pageTitle: title ?? '' } }),
      );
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
