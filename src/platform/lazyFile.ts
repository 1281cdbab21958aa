import { startTransition, useEffect, useState } from 'react';
import { createStore } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from './clock';

export type LazyFile<Content> = {
  /** Loads the file, and resolves to whether that succeeded. Half a minute after a failure another call tries again. */
  load(): Promise<boolean>;
  /**
   * For views: the file's exports, or undefined until it is loaded. The first view with `wanted` loads it, but
   * not before the first screen has appeared. The views then re-render in a transition, so that they never
   * delay a letter that the user types.
   */
  use(wanted: boolean): Content | undefined;
  /** Calls `run` with the file's exports: at once if it is loaded, else after loading it. */
  whenLoaded(run: (content: Content) => void): void;
};

const RETRY_MS: Millis = 30_000;

/** Loads wait this long after the start: a user who begins to write at once must not wait for decorations. */
const FIRST_SCREEN_MS: Millis = 100;
let firstScreen: Promise<void> | undefined;

function afterFirstScreen(): Promise<void> {
  firstScreen ??= new Promise((resolve) => after(FIRST_SCREEN_MS, resolve));
  return firstScreen;
}

/**
 * A module that the browser downloads when it is first needed, and that is part of the bundle on a phone:
 *
 *     const marks = lazyFile(
 *       () => import('./themeMarks'),
 *       Platform.OS === 'web' ? undefined : () => require('./themeMarks'),
 *     );
 */
export function lazyFile<Content>(
  download: () => Promise<Content>,
  fromBundle?: () => Content,
): LazyFile<Content> {
  const loaded = createStore<{ readonly content?: Content }>(() => ({}));
  let loading: Promise<boolean> | null = null;

  const load = (): Promise<boolean> => {
    loading ??= fromBundle ? Promise.resolve(true) : tryDownload();
    return loading;
  };
  const tryDownload = async () => {
    try {
      loaded.setState({ content: await download() });
      return true;
    } catch {
      after(RETRY_MS, () => {
        loading = null;
      });
      return false;
    }
  };
  const use = (wanted: boolean) => {
    useEffect(() => {
      if (wanted) void afterFirstScreen().then(load);
    }, [wanted]);
    const [{ content }, setLoaded] = useState(loaded.getState);
    useEffect(() => {
      const follow = () => startTransition(() => setLoaded(loaded.getState()));
      follow(); // It may have been loaded since the render.
      return loaded.subscribe(follow);
    }, []);
    if (!wanted) return undefined;
    return fromBundle ? fromBundle() : content;
  };
  const whenLoaded = (run: (content: Content) => void) => {
    const content = fromBundle?.() ?? loaded.getState().content;
    if (content) return run(content);
    void load().then(() => {
      const { content: arrived } = loaded.getState();
      if (arrived) run(arrived);
    });
  };
  return { load, use, whenLoaded };
}
