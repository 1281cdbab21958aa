import { usePathname, useSegments } from 'expo-router';
import { useEffect, useRef } from 'react';
import { screenInFront } from './screenInFront';
import { screenName } from './screenName';

/** A screen that was left, and the control that led on from there. */
type Left = { readonly path: string; readonly opener: HTMLElement | null };

const CONTROLS = 'a, button, [tabindex]:not([tabindex="-1"])';
const TEMPORARY = '[role="menu"], dialog';

/**
 * Lets the keyboard and the voice follow from screen to screen, as a browser does from page to page: a
 * new one takes the focus, and the way back leads to the control that opened it.
 */
export function useScreenFocus(): void {
  const path = usePathname();
  const name = screenName(useSegments());
  const pressed = usePressedControl();
  const current = useRef(path);
  const left = useRef<readonly Left[]>([]);

  useEffect(() => {
    document.title = `${name} · Vellumary`;
  }, [name]);

  useEffect(() => {
    if (path === current.current) return;
    const back = left.current.findLastIndex((screen) => screen.path === path);
    const opener = left.current[back]?.opener;
    if (back >= 0) left.current = left.current.slice(0, back);
    else left.current = [...left.current, { path: current.current, opener: pressed() }];
    current.current = path;
    return giveFocus(() => opener ?? screenInFront());
  }, [path, pressed]);
}

/** The control that was pressed last and is still there: a menu has gone, and what opened it hasn't. */
function usePressedControl(): () => HTMLElement | null {
  const last = useRef<HTMLElement>(null);
  useEffect(() => {
    const remember = ({ type, key, target }: Event & Partial<KeyboardEvent>) => {
      if (type === 'keydown' && key !== 'Enter' && key !== ' ') return;
      const control = target instanceof Element && target.closest<HTMLElement>(CONTROLS);
      if (control && !control.closest(TEMPORARY)) last.current = control;
    };
    document.addEventListener('click', remember, { capture: true });
    document.addEventListener('keydown', remember, { capture: true });
    return () => {
      document.removeEventListener('click', remember, { capture: true });
      document.removeEventListener('keydown', remember, { capture: true });
    };
  }, []);
  return useRef(() => last.current).current;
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
