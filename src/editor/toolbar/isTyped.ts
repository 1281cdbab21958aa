/** The keys with which an accent or an input method begins. */
const BEGINNINGS = ['Dead', 'Process'];

/** Whether a key that is pressed outside of a text field would write something in one. */
export function isTyped({ key, target, ctrlKey, altKey, metaKey }: KeyboardEvent): boolean {
  const pressesButton = key === ' ' && target instanceof Element && target.matches(PRESSED);
  // AltGr, which types characters such as @ on some keyboards, is reported as Control and Alt.
  const isCommand = metaKey || (ctrlKey && !altKey);
  if (isCommand) return key.toLowerCase() === 'v'; // What is pasted goes where words would.
  return (key.length === 1 || BEGINNINGS.includes(key)) && !pressesButton;
}

const PRESSED = 'button, [role="checkbox"]';
