/** The title that stands on the screen itself. A page's can be written in. */
const TITLE = 'h1, [data-field^="page-title:"]';

/**
 * While a screen has the focus as a whole it has a name, so that whoever listens hears where they have
 * come. Later it could have been given another title.
 */
export function nameScreen(screen: HTMLElement, name: string): void {
  if (screen.ariaLabel) return;
  const title = screen.querySelector(TITLE);
  const isHeading = title?.tagName === 'H1';
  screen.ariaLabel = (isHeading && title.ariaLabel) || title?.textContent || name;
  // A dialog is told of by its name for as long as it is open.
  if (screen.role === 'dialog') return;
  screen.addEventListener('blur', () => screen.removeAttribute('aria-label'), { once: true });
}
