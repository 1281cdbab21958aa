// Native modules that only exist on phones other than Android's: a run sheet that updates itself on the lock
// screen, a paired watch, and the system's own search. This folder connects them with the notes. This project
// contains none of the modules, so nothing here starts or is offered to users.

import { requireOptionalNativeModule } from 'expo';

/** One step of a run sheet. Times are in whole seconds. Missing texts are empty. */
export type LiveEntry = {
  readonly at: number;
  readonly nowLabel: string;
  readonly nowText: string;
  readonly nextLabel: string;
  readonly nextText: string;
};

/** Partial, because an older version of the module may lack some of its functions. */
type LiveModule = Partial<{
  isSupported(): boolean;
  running(): readonly string[];
  start(pageId: string, title: string, steps: readonly LiveEntry[]): Promise<void>;
  end(pageId: string): Promise<void>;
}>;

const liveModule = requireOptionalNativeModule<LiveModule>('VellumaryLive');

/** Run sheets on the lock screen, which update themselves while the application is closed. */
export const live = {
  supported: () => liveModule?.isSupported?.() ?? false,
  running: () => liveModule?.running?.() ?? [],
  start: async (...sheet: Parameters<NonNullable<LiveModule['start']>>) =>
    liveModule?.start?.(...sheet),
  end: async (pageId: string) => liveModule?.end?.(pageId),
};

type WatchModule = Partial<{
  isSupported(): boolean;
  isPaired(): boolean;
  send(text: string): boolean;
  peekInbox(): readonly { readonly key: string; readonly message: string }[];
  ackInbox(keys: readonly string[]): void;
  addListener(event: 'onWatchMessage', listener: () => void): { remove(): void };
}>;

const watchModule = requireOptionalNativeModule<WatchModule>('VellumaryWatch');

/** A paired watch. */
export const watch = {
  supported: () => watchModule?.isSupported?.() ?? false,
  paired: () => watchModule?.isPaired?.() ?? false,
  send: (text: string) => watchModule?.send?.(text) ?? false,
  peekInbox: () =>
    (watchModule?.peekInbox?.() ?? []).map(({ key, message }) => ({ key, body: message })),
  ackInbox: (keys: readonly string[]) => {
    if (keys.length > 0) watchModule?.ackInbox?.(keys);
  },
  onMessage: (listener: () => void) =>
    watchModule?.addListener?.('onWatchMessage', listener) ?? { remove: () => {} },
};

export type SearchItem = {
  /** The link that opens it. */
  readonly id: string;
  readonly title: string;
  readonly text: string;
  readonly link: string;
  readonly kind: 'page' | 'note';
};

type SystemModule = Partial<{
  index(items: readonly SearchItem[]): Promise<boolean>;
  remove(ids: readonly string[]): Promise<boolean>;
  removeAll(): Promise<boolean>;
  setCurrent(link: string, title: string): void;
  focusPages(): readonly string[];
}>;

const systemModule = requireOptionalNativeModule<SystemModule>('VellumarySystem');

/** The system's search, the page to continue on another device, and the pages of the phone's focus mode. */
export const system = {
  /** False also for a module without search. */
  available: systemModule?.index !== undefined,
  index: async (items: readonly SearchItem[]) => (await systemModule?.index?.(items)) ?? true,
  remove: async (ids: readonly string[]) => (await systemModule?.remove?.(ids)) ?? true,
  removeAll: async () => (await systemModule?.removeAll?.()) ?? true,
  setCurrent: (link: string, title: string) => systemModule?.setCurrent?.(link, title),
  focusPages: () => systemModule?.focusPages?.() ?? [],
};
