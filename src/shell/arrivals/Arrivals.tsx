import { router, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { webAddressIn } from '@/model/arrivals/shareItem';
import { onSharedWords } from '@/platform/sharedWords';
import { openToTyping } from './openToTyping';
import { takeLinks } from './takeLinks';

/** Draws nothing. It takes the user where a link or a shared text leads, or else lets them write. */
export function Arrivals() {
  const path = usePathname();
  const isOnToday = useEffectEvent(() => path === '/');

  useEffect(() => {
    const typing = openToTyping(isOnToday);
    const links = takeLinks(typing.standAside);
    void links.started.then(typing.begin);
    const stopShares = onSharedWords(({ text, title }) => {
      typing.standAside();
      const url = webAddressIn(text) ?? '';
      router.push({ pathname: '/share', params: { text, url, pageTitle: title ?? '' } });
    });
    return () => {
      stopShares();
      links.stop();
      typing.stop();
    };
  }, []);
  return null;
}
