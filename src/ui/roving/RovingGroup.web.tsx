import { type ComponentRef, type KeyboardEvent, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import { View } from 'react-native';
import { itemsIn, moveFocus } from './moveFocus';
import type { RovingGroupProps } from './types';

/**
 * Several things to choose from, such as colours, tabs or the days of a month. However many they are, they
 * are one stop for the Tab key (a roving tabindex), and the arrow keys move among them.
 */
export function RovingGroup({ onBeyond, ...view }: RovingGroupProps) {
  const group = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => keepOneStop(group.current as unknown as HTMLElement), []);

  const goBeyond = onBeyond && ((way: -1 | 1) => flushSync(() => onBeyond(way)));
  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => moveFocus(event, goBeyond);
  return <View ref={group} {...view} {...({ onKeyDown } as object)} />;
}

const CHOSEN = '[aria-checked="true"], [aria-selected="true"], [aria-pressed="true"]';
const STATES = ['tabindex', 'disabled', 'aria-checked', 'aria-selected', 'aria-pressed'];

/** Keeps all but one item out of the Tab key's way, whatever comes, goes or is chosen. */
function keepOneStop(group: HTMLElement): () => void {
  let last: EventTarget | null = null;
  const update = () => {
    const items = itemsIn(group);
    const stop =
      items.find((item) => item === document.activeElement) ??
      items.find((item) => item.matches(CHOSEN)) ??
      items.find((item) => item === last) ??
      items.find((item) => item.dataset.firstStop !== undefined) ??
      items[0];
    for (const item of items) {
      const tabIndex = item === stop ? 0 : -1;
      if (item.tabIndex !== tabIndex) item.tabIndex = tabIndex;
    }
  };
  const enter = ({ target }: FocusEvent) => {
    last = target;
    update();
  };
  update();
  group.addEventListener('focusin', enter);
  group.addEventListener('focusout', update);
  const observer = new MutationObserver(update);
  observer.observe(group, { subtree: true, childList: true, attributeFilter: STATES });
  return () => {
    observer.disconnect();
    group.removeEventListener('focusin', enter);
    group.removeEventListener('focusout', update);
  };
}
