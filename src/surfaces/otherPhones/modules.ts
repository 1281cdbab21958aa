// A run sheet that goes on by itself on the lock screen, a paired watch and the system's own search exist
// on other phones than Android's. What the notes have to do with them is in this folder, and starts where
// a phone brings the module for it. Here none does, so nothing of it is offered to anyone.

import { requireOptionalNativeModule } from 'expo';

/** One step of a run sheet. Times are in whole seconds; what isn't there is an empty text. */
export type LiveEntry = {
  readonly at: number;
  readonly nowLabel: string;
  readonly nowText: string;
  readonly nextLabel: string;
  readonly nextText: string;
};

/** What a module brings may be of another version, so each of its operations may be missing. */
type LiveModule = Partial<{
  isSupported(): boolean;
  running(): readonly string[];
  start(pageId: string, title: string, steps: readonly LiveEntry[]): Promise<void>;
  end(pageId: string): Promise<void>;
}>;

const liveModule = requireOptionalNativeModule<LiveModule>('VellumaryLive');

/** The lock screen, for what changes there without the application. */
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

/** The system's search, what it hands to other devices, and its focus. */
export const system = {
  /** The module may be there for other things alone. */
  available: systemModule?.index !== undefined,
  index: async (items: readonly SearchItem[]) => (await systemModule?.index?.(items)) ?? true,
  remove: async (ids: readonly string[]) => (await systemModule?.remove?.(ids)) ?? true,
  removeAll: async () => (await systemModule?.removeAll?.()) ?? true,
  setCurrent: (link: string, title: string) => systemModule?.setCurrent?.(link, title),
  focusPages: () => systemModule?.focusPages?.() ?? [],
};
