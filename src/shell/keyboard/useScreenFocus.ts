import { usePathname, useSegments } from 'expo-router';
import { type RefObject, useEffect, useRef } from 'react';
import { nameScreen } from './nameScreen';
import { screenInFront } from './screenInFront';
import { screenName } from './screenName';

/** A screen that was left, and the control that opened the next one. */
type Left = {
  readonly path: string;
  readonly opener: HTMLElement | null;
  /** The focused element when a keyboard shortcut opened the next screen. */
  readonly idle?: HTMLElement;
};

const CONTROLS = 'a, button, [tabindex]:not([tabindex="-1"])';
const TEMPORARY = '[role="menu"], dialog';

/**
 * Moves the focus with the screens, for keyboards and screen readers. A new screen gets the focus, and going back
 * returns it to the control that opened the screen.
 */
export function useScreenFocus(): void {
  const path = usePathname();
  const name = screenName(useSegments());
  const current = useRef(path);
  const pressed = usePressedControl(current);
  const left = useRef<readonly Left[]>([]);

  useEffect(() => {
    document.title = `${name} · Vellumary`;
  }, [name]);

  useEffect(() => {
    if (path === current.current) return;
    const back = left.current.findLastIndex((screen) => screen.path === path);
    const before = left.current[back];
    if (before) left.current = left.current.slice(0, back);
    else left.current = [...left.current, openerOn(current.current, pressed.current)];
    current.current = path;
    const idle = pressed.current?.idle;
    if (idle === document.activeElement) idle?.blur();
    // A menu closes before it opens another screen. That one was then opened by the control that opened the menu.
    if (before) pressed.current = before;
    return giveFocus(() => {
      if (before?.opener?.isConnected) return before.opener;
      const screen = screenInFront();
      if (screen) nameScreen(screen, name);
      return screen;
    });
  }, [path, name, pressed]);
}

/** The control pressed on that screen; null if the next screen opened by itself. */
const openerOn = (path: string, pressed: Left | null): Left =>
  pressed?.path === path ? pressed : { path, opener: null };

/** The last pressed control outside of menus and dialogs, which are gone when the next screen opens. */
function usePressedControl(path: RefObject<string>): RefObject<Left | null> {
  const last = useRef<Left>(null);
  useEffect(() => {
    const remember = (event: Event & Partial<KeyboardEvent>) => {
      const { type, key, target, ctrlKey, metaKey } = event;
      if (!(target instanceof Element) || target.closest(TEMPORARY)) return;
      const opener = target.closest<HTMLElement>(CONTROLS);
      if (type === 'click' || key === 'Enter' || key === ' ') {
        if (opener) last.current = { path: path.current, opener };
      } else if (ctrlKey || metaKey) {
        const place = target.closest('main') && opener;
        last.current = { path: path.current, opener: place, idle: target as HTMLElement };
      }
    };
    document.addEventListener('click', remember, { capture: true });
    document.addEventListener('keydown', remember, { capture: true });
    return () => {
      document.removeEventListener('click', remember, { capture: true });
      document.removeEventListener('keydown', remember, { capture: true });
    };
  }, [path]);
  return last;
}

/** How many frames to try for. Even on a slow machine, the screen is rendered within them. */
const MOST_FRAMES = 90;

/**
 * Focuses an element of the new screen. Tries again each frame, because the element may not be rendered yet. Never
 * takes the focus from another element. Returns a function that stops trying.
 */
function giveFocus(find: () => HTMLElement | undefined): () => void {
  const givenUp = new AbortController();
  let left = MOST_FRAMES;
  let next = 0;
  const tryOnce = () => {
    const { activeElement } = document;
    // A dialog may have opened first. When it closes, it has no element to return the focus to, so try again then.
    const question = activeElement?.closest('dialog');
    question?.addEventListener('close', tryOnce, { once: true, signal: givenUp.signal });
    if (activeElement !== document.body && !activeElement?.closest('[inert]')) return;
    find()?.focus({ preventScroll: true });
    left -= 1;
    if (left > 0) next = requestAnimationFrame(tryOnce);
  };
  next = requestAnimationFrame(tryOnce);
  return () => {
    cancelAnimationFrame(next);
    givenUp.abort();
  };
}
