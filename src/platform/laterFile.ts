import { startTransition, useEffect, useState } from 'react';
import { createStore } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from './clock';

/** What the browser starts without. */
export type LaterFile<Content> = {
  /** Settles once it is there, or can't be had for now. */
  bring(): Promise<void>;
  /**
   * For views, which are drawn again when it arrives, though never before a letter that somebody types.
   * It is brought when the first of them wants it, but after a start only once the screen has stood for a
   * moment.
   */
  use(wanted: boolean): Content | undefined;
  /** Hands it to `run`: at once where it is at hand, or has come. */
  hand(run: (content: Content) => void): void;
};

const RETRY_MS: Millis = 30_000;

/** Whoever begins to write as soon as there is a screen doesn't wait for what only adorns it. */
const SCREEN_FIRST_MS: Millis = 100;
let screenStood: Promise<void> | undefined;

function afterScreen(): Promise<void> {
  screenStood ??= new Promise((resolve) => after(SCREEN_FIRST_MS, resolve));
  return screenStood;
}

/**
 * A file that the browser fetches when it is first needed, and that a phone has at hand:
 *
 *     const marks = laterFile(
 *       () => import('./themeMarks'),
 *       Platform.OS === 'web' ? undefined : () => require('./themeMarks'),
 *     );
 */
export function laterFile<Content>(
  fetch: () => Promise<Content>,
  atHand?: () => Content,
): LaterFile<Content> {
  const arrival = createStore<{ readonly content?: Content }>(() => ({}));
  let coming: Promise<void> | null = null;

  const bring = (): Promise<void> => {
    coming ??= atHand ? Promise.resolve() : arrive();
    return coming;
  };
  const arrive = async () => {
    try {
      arrival.setState({ content: await fetch() });
    } catch {
      after(RETRY_MS, () => {
        coming = null;
      });
    }
  };
  const use = (wanted: boolean) => {
    useEffect(() => {
      if (wanted) void afterScreen().then(bring);
    }, [wanted]);
    const [{ content }, setArrived] = useState(arrival.getState);
    useEffect(() => {
      const follow = () => startTransition(() => setArrived(arrival.getState()));
      follow(); // It may have come since this was drawn.
      return arrival.subscribe(follow);
    }, []);
    if (!wanted) return undefined;
    return atHand ? atHand() : content;
  };
  const hand = (run: (content: Content) => void) => {
    const content = atHand?.() ?? arrival.getState().content;
    if (content) return run(content);
    void bring().then(() => {
      const { content: arrived } = arrival.getState();
      if (arrived) run(arrived);
    });
  };
  return { bring, use, hand };
}
