import { usePathname, useSegments } from 'expo-router';
import { type RefObject, useEffect, useRef } from 'react';
import { nameScreen } from './nameScreen';
import { screenInFront } from './screenInFront';
import { screenName } from './screenName';

/** A screen that was left, and the control that led on from there. */
type Left = {
  readonly path: string;
  readonly opener: HTMLElement | null;
  /** What had the focus when a shortcut led on, and has nothing to do with it. */
  readonly idle?: HTMLElement;
};

const CONTROLS = 'a, button, [tabindex]:not([tabindex="-1"])';
const TEMPORARY = '[role="menu"], dialog';

/**
 * Lets the keyboard and the voice follow from screen to screen, as a browser does from page to page: a
 * new one takes the focus, and the way back leads to the control that opened it.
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
    // A menu that closes before it leads on was opened by the same control.
    if (before) pressed.current = before;
    return giveFocus(() => {
      if (before?.opener?.isConnected) return before.opener;
      const screen = screenInFront();
      if (screen) nameScreen(screen, name);
      return screen;
    });
  }, [path, name, pressed]);
}

/** What leads on by itself does so from a screen where nothing was pressed. */
const openerOn = (path: string, pressed: Left | null): Left =>
  pressed?.path === path ? pressed : { path, opener: null };

/** The control that was pressed last and is still there: a menu has gone, and what opened it hasn't. */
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

/** A screen has come by then, also on a slow machine. */
const MOST_FRAMES = 90;

/**
 * Until the screen before has gone, and its own is drawn, nothing can take the focus. Whatever else has
 * taken it keeps it. Returns what gives up.
 */
function giveFocus(find: () => HTMLElement | undefined): () => void {
  const givenUp = new AbortController();
  let left = MOST_FRAMES;
  let next = 0;
  const tryOnce = () => {
    const { activeElement } = document;
    // A question that came first gives the focus back to what had it: nothing yet.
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
