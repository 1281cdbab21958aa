import { useEffect } from 'react';
import { create } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from './clock';

/** What the browser starts without. */
export type LaterFile<Content> = {
  /** Settles once it is there, or can't be had for now. */
  bring(): Promise<void>;
  /** For views, which are drawn again when it arrives. It is brought when the first of them wants it. */
  use(wanted: boolean): Content | undefined;
  /** Hands it to `run`: at once where it is at hand, or has come. */
  hand(run: (content: Content) => void): void;
};

const RETRY_MS: Millis = 30_000;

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
  const useArrived = create<{ readonly content?: Content }>(() => ({}));
  let coming: Promise<void> | null = null;

  const bring = (): Promise<void> => {
    coming ??= atHand ? Promise.resolve() : arrive();
    return coming;
  };
  const arrive = async () => {
    try {
      useArrived.setState({ content: await fetch() });
    } catch {
      after(RETRY_MS, () => {
        coming = null;
      });
    }
  };
  const use = (wanted: boolean) => {
    useEffect(() => {
      if (wanted) void bring();
    }, [wanted]);
    const arrived = useArrived(({ content }) => content);
    if (!wanted) return undefined;
    return atHand ? atHand() : arrived;
  };
  const hand = (run: (content: Content) => void) => {
    const content = atHand?.() ?? useArrived.getState().content;
    if (content) return run(content);
    void bring().then(() => {
      const { content: arrived } = useArrived.getState();
      if (arrived) run(arrived);
    });
  };
  return { bring, use, hand };
}
