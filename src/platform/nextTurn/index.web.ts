import type { NextTurn } from './types';

const channel = new MessageChannel();
const waiting: (() => void)[] = [];
channel.port1.onmessage = () => waiting.shift()?.();

/** Uses messages, as browsers delay timers by a second while another tab is in front. */
export const nextTurn: NextTurn = () =>
  new Promise((resolve) => {
    waiting.push(resolve);
    channel.port2.postMessage(null);
  });
