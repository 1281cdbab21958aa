import { screenInFront } from './screenInFront';

const CONTROLS = ['a[href]', 'button', 'input', '[tabindex="0"]', '[contenteditable]']
  .map((control) => `${control}:not([tabindex="-1"])`)
  .join();

/** A view with what it stood in, and beside. */
type Place = {
  readonly view: Element;
  readonly parent: Element | null;
  readonly next: Element | null;
  readonly previous: Element | null;
};

/**
 * Some controls are removed when they are pressed: a row that is ticked off, a card that is dismissed. The browser would
 * then continue at the top of the page. This moves the focus to what replaced the control, or to its neighbour, or to
 * the screen if all of that was removed too.
 */
export function keepFocus(): () => void {
  let pressed: HTMLElement | null = null;
  let places: readonly Place[] = [];
  /** What had the focus last on the screen itself. */
  let before: HTMLElement | null = null;

  const observer = new MutationObserver(() => {
    if (!pressed || document.activeElement !== document.body || !hasLeft(pressed)) return;
    const near = findNear(pressed, places);
    if (near) near.focus();
    else (before && !hasLeft(before) ? before : screenInFront())?.focus({ preventScroll: true });
    forget();
  });
  const forget = () => {
    pressed = null;
    places = [];
    observer.disconnect();
  };
  const remember = ({ key, target }: KeyboardEvent) => {
    if (!(target instanceof HTMLElement)) return;
    const column = target.closest('main');
    // What is asked in a menu or a dialog is about the control that opened it. A toast lies over the
    // screen, where the keyboard goes on from where it was.
    const box = column ?? target.closest('[data-writing]');
    if (!box) return;
    forget();
    if (key !== 'Enter' && key !== ' ') return;
    pressed = target;
    places = column ? placesWithin(column, target) : [];
    observer.observe(box, { childList: true, subtree: true });
  };
  const follow = ({ target }: FocusEvent) => {
    if (target instanceof HTMLElement && target.closest('main')) before = target;
  };
  document.addEventListener('focusin', follow);
  document.addEventListener('keydown', remember, { capture: true });
  // Whoever goes on with a finger or a mouse needs no mark around what is next.
  document.addEventListener('pointerdown', forget, { capture: true });
  return () => {
    forget();
    document.removeEventListener('focusin', follow);
    document.removeEventListener('keydown', remember, { capture: true });
    document.removeEventListener('pointerdown', forget, { capture: true });
  };
}

/** What leaves in motion is still there for a moment, and can't be reached. */
const hasLeft = (view: Element) => !view.isConnected || view.closest('[inert]') !== null;

/** The control and all around it, from the inside out. */
function placesWithin(column: Element, control: Element): readonly Place[] {
  const places: Place[] = [];
  for (let view: Element | null = control; view && view !== column; view = view.parentElement) {
    const { parentElement: parent, nextElementSibling: next } = view;
    places.push({ view, parent, next, previous: view.previousElementSibling });
  }
  return places;
}

/** What came instead, or the next row's control that does the same, or whatever comes next or came before. */
function findNear(control: Element, places: readonly Place[]): HTMLElement | undefined {
  const outermost = places.findLastIndex(({ view }) => hasLeft(view));
  for (const { parent, next, previous } of places.slice(outermost)) {
    // Where nothing else was, all of the screen is new and is read from its top.
    const gap = previous ? previous.nextElementSibling : next && parent?.firstElementChild;
    const near =
      findFrom(gap, 'nextElementSibling', next) ??
      findFrom(next, 'nextElementSibling') ??
      findFrom(previous, 'previousElementSibling');
    if (near) return near.find((other) => doesOf(other) === doesOf(control)) ?? near[0];
  }
  return undefined;
}

/** The controls of the first view on the way that has any. */
function findFrom(
  start: Element | null | undefined,
  way: 'nextElementSibling' | 'previousElementSibling',
  end: Element | null = null,
): readonly HTMLElement[] | undefined {
  for (let view = start; view && view !== end; view = view[way]) {
    if (hasLeft(view)) continue;
    const inside = [...view.querySelectorAll<HTMLElement>(CONTROLS)];
    const found =
      view instanceof HTMLElement && view.matches(CONTROLS) ? [view, ...inside] : inside;
    if (found.length > 0) return found;
  }
  return undefined;
}

/** "Tick off Bread" and "Tick off Milk" begin alike. */
const doesOf = (control: Element) => control.getAttribute('aria-label')?.split(' ', 1)[0];
