import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import type { KnownNotice, Notice } from './types';

// Shows notices in the browser. On a computer the page itself can show them. On a phone only the page's
// service worker can, and it sends the page a message when the user taps or closes one (public/worker.js).

export type Shown = KnownNotice & { readonly postedAt: Millis };
type OnEnd = (notice: Shown, how: 'tapped' | 'closed') => void;

const open = new Map<string, { readonly notice: Shown; readonly close: () => void }>();
let onEnd: OnEnd = () => {};

/** Sets the listener for notices that the user taps or closes, but not for those that the application removes. */
export function hearOfEnds(listener: OnEnd): void {
  onEnd = listener;
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (data?.notice) end(data.notice, data.how);
  });
}

function end(notice: Shown, how: 'tapped' | 'closed'): void {
  open.delete(notice.id);
  onEnd(notice, how);
}

export function show({ id, title, body, data }: Notice, look: NotificationOptions): void {
  const notice: Shown = { id, title, body, data, postedAt: now() };
  const options = { ...look, body, tag: id, icon: '/favicon.ico', data: notice };
  try {
    const notification = new Notification(title, options);
    const isOpen = () => open.get(id)?.notice === notice;
    open.set(id, { notice, close: () => notification.close() });
    notification.onclose = () => isOpen() && end(notice, 'closed');
    notification.onclick = () => {
      window.focus();
      end(notice, 'tapped');
      notification.close();
    };
  } catch {
    showByWorker(notice, options).catch(() => {});
  }
}

async function showByWorker(notice: Shown, options: NotificationOptions): Promise<void> {
  const worker = await navigator.serviceWorker?.getRegistration();
  if (!worker) return;
  await worker.showNotification(notice.title, options);
  const close = async () => {
    for (const shown of await worker.getNotifications({ tag: notice.id })) shown.close();
  };
  open.set(notice.id, { notice, close: () => void close() });
}

export const shownNotices = (): readonly Shown[] => [...open.values()].map(({ notice }) => notice);

export function takeAway(id: string): void {
  const shown = open.get(id);
  // Before `close`, or its event would count as closed by the user.
  open.delete(id);
  shown?.close();
}
