/** Buttons know the key already, and so do the browser's own inputs. */
const CONTROLS = ['checkbox', 'menuitem', 'radio', 'switch', 'tab']
  .map((role) => `[role="${role}"]:not(input)`)
  .join();

/** Lets the space bar press what it presses everywhere else: without this it would scroll the page. */
export function pressWithSpace(): () => void {
  const pressed = (event: KeyboardEvent) => {
    const { key, target, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement && target.matches(CONTROLS))) return;
    event.preventDefault();
    if (!repeat) target.click();
  };
  document.addEventListener('keydown', pressed);
  return () => document.removeEventListener('keydown', pressed);
}
