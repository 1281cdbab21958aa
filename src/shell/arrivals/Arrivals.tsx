import { router, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { webAddressIn } from '@/model/arrivals/shareItem';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { onShare } from '@/platform/incomingShares';
import { notifications } from '@/platform/notifications';
import { followDays } from '../days/followDays';
import { openToTyping } from './openToTyping';
import { onceUncovered, takeLinks } from './takeLinks';

/** The phone also names notices from which the application was opened long ago. */
const JUST_NOW_MS: Millis = 60_000;

/** Draws nothing. It takes the user where a link or a shared text leads, or else lets them write. */
export function Arrivals() {
  const path = usePathname();
  const isOnToday = useEffectEvent(() => path === '/');

  useEffect(() => {
    const stopDays = followDays(isOnToday);
    const typing = openToTyping(isOnToday);
    const links = takeLinks(typing.standAside);
    void links.started.then(() => {
      const noticeAt = notifications.openedFrom();
      if (noticeAt !== null && now() - noticeAt < JUST_NOW_MS) typing.standAside();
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
