/** Buttons and the browser's own inputs handle the space bar already. */
const CONTROLS = ['checkbox', 'menuitem', 'radio', 'switch', 'tab']
  .map((role) => `[role="${role}"]:not(input)`)
  .join();

/** Lets the space bar press checkboxes, tabs and similar controls. Without this it would scroll the page. */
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
