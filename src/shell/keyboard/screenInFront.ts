/** The topmost screen or dialog in a browser, made focusable. */
export function screenInFront(): HTMLElement | undefined {
  const screens = [...document.querySelectorAll<HTMLElement>('main, [role="dialog"][aria-modal]')];
  const screen = screens.findLast((each) => !each.closest('[inert]') && isSeen(each));
  if (screen && !screen.hasAttribute('tabindex')) screen.tabIndex = -1;
  return screen;
}

/** Tabs that are rendered before they are first opened have a layout, but are `visibility: hidden`. */
export const isSeen = (element: Element): boolean =>
  element.checkVisibility({ visibilityProperty: true });
