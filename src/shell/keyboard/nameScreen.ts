/** The title on the screen itself. That of a page is a text field. */
const TITLE = 'h1, [data-field^="page-title:"]';

/**
 * Labels a screen while it has the focus, so that screen readers announce where the user is. The label is removed
 * afterwards, because the title may change.
 */
export function nameScreen(screen: HTMLElement, name: string): void {
  if (screen.ariaLabel) return;
  const title = screen.querySelector(TITLE);
  const isHeading = title?.tagName === 'H1';
  screen.ariaLabel = (isHeading && title.ariaLabel) || title?.textContent || name;
  // Screen readers need the label of a dialog for as long as it is open.
  if (screen.role === 'dialog') return;
  screen.addEventListener('blur', () => screen.removeAttribute('aria-label'), { once: true });
}
