import { type KeyboardEvent, useEffect, useRef } from 'react';
import type { ViewProps } from 'react-native';
import type { PageKeys } from './pageKeys';

export const usePageKeys: PageKeys = ({ next, previous, goOn }) => {
  const view = useRef<HTMLElement>(null);
  // Takes the focus at the start, and again when the focused button has gone, so that the keys
  // always work.
  useEffect(() => {
    if (document.activeElement === document.body) view.current?.focus({ preventScroll: true });
  });

  const onKeyDown = (event: KeyboardEvent) => {
    // A button that has the focus takes Return itself.
    const isReturn = event.target === view.current && !event.repeat;
    const turn = { ArrowRight: next, ArrowLeft: previous, Enter: isReturn && goOn }[event.key];
    if (!turn) return;
    event.preventDefault();
    turn();
  };
  return { ref: view, tabIndex: -1, onKeyDown } as unknown as ViewProps;
};
