import type { Device } from './types';

const BROWSERS = [/Firefox\/\d+/, /Edg\/\d+/, /Chrome\/\d+/, /Version\/\d+(?=.*Safari)/];

const found = BROWSERS.map((browser) => browser.exec(navigator.userAgent)?.[0]).find(Boolean);

export const device: Device = {
  name: found?.replace('/', ' ').replace('Version', 'Safari').replace('Edg ', 'Edge ') ?? 'Browser',
  system: /\(([^;)]+)/.exec(navigator.userAgent)?.[1] ?? 'unknown system',
  hasHomeScreen: false,
  hasTouch: navigator.maxTouchPoints > 0,
  itself: 'this browser',
  place: 'in this browser',
  placeName: 'In this browser',
  permissions: 'in this browser’s settings',
};
