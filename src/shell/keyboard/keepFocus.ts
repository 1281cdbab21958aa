import { screenInFront } from './screenInFront';

const CONTROLS = ['a[href]', 'button', 'input', '[tabindex="0"]', '[contenteditable]']
  .map((control) => `${control}:not([tabindex="-1"])`)
  .join();

/** A view with its parent and siblings, to find its place again after it was removed. */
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
  /** The last focused element of the screen itself, not of a toast or menu. */
  let before: HTMLElement | null = null;

  const observer = new MutationObserver(() => {
    if (!pressed || !hasLeft(pressed)) return;
    // In a view that has just become `inert`, a control keeps the focus until the next frame.
    const { activeElement } = document;
    if (activeElement !== document.body && activeElement !== pressed) return;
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
    // Ignore keys in menus and dialogs, so that the control that opened them stays remembered. After a key in a
    // toast, the focus returns to where it was on the screen.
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
  // Users of a finger or a mouse need no focus ring around the next control.
  document.addEventListener('pointerdown', forget, { capture: true });
  return () => {
    forget();
    document.removeEventListener('focusin', follow);
    document.removeEventListener('keydown', remember, { capture: true });
    document.removeEventListener('pointerdown', forget, { capture: true });
  };
}

/** Whether a view was removed, or is `inert` while it animates away. */
const hasLeft = (view: Element) => !view.isConnected || view.closest('[inert]') !== null;

/** The places of the control and of its ancestors in the column, innermost first. */
function placesWithin(column: Element, control: Element): readonly Place[] {
  const places: Place[] = [];
  for (let view: Element | null = control; view && view !== column; view = view.parentElement) {
    const { parentElement: parent, previousElementSibling: previous } = view;
    places.push({ view, parent, next: nextTo(view), previous });
  }
  return places;
}

/** The next sibling. After the last row of a part of a long list (`OnlyNear`) that is the next part. */
function nextTo({ nextElementSibling, parentElement }: Element): Element | null {
  if (nextElementSibling) return nextElementSibling;
  return parentElement?.matches('[data-part]') ? parentElement.nextElementSibling : null;
}

/**
 * Looks for controls in what replaced the removed views, then after them, then before them. Prefers one with the same
 * action, such as the next row's "Tick off".
 */
function findNear(control: Element, places: readonly Place[]): HTMLElement | undefined {
  const outermost = places.findLastIndex(({ view }) => hasLeft(view));
  for (const { parent, next, previous } of places.slice(outermost)) {
    // Without a sibling, everything in the parent is new, so begin at its top.
    const gap = previous ? previous.nextElementSibling : next && parent?.firstElementChild;
    const near =
      findFrom(gap, 'nextElementSibling', next) ??
      findFrom(next, 'nextElementSibling') ??
      findFrom(previous, 'previousElementSibling');
    if (!near) continue;
    const entry = near.find((other) => other.dataset.firstStop !== undefined);
    return entry ?? near.find((other) => actionOf(other) === actionOf(control)) ?? near[0];
  }
  return undefined;
}

/** The controls of the first sibling that has any, from `start` up to `end`. */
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

/** The first word of a control's label: "Tick off Bread" and "Tick off Milk" do the same. */
const actionOf = (control: Element) => control.getAttribute('aria-label')?.split(' ', 1)[0];
