import type { DressSurroundings, SetScheme, WantsHighContrast } from './types';

export const setScheme: SetScheme = (scheme) => {
  document.documentElement.style.colorScheme = scheme ?? 'light dark';
};

export const wantsHighContrast: WantsHighContrast = async () =>
  matchMedia('(prefers-contrast: more)').matches;

// A text field shows its focus by its caret. What cuts off its edges sets an offset of its own.
const STYLE = `
body { background: var(--background); }
:focus-visible { outline: 2px solid var(--accent-text); }
:where(:focus-visible) { outline-offset: 2px; border-radius: 8px; }
:is(input, textarea, [contenteditable]):focus-visible { outline: none; }
/* However small it is drawn, a control takes what falls within a finger's width. Links and codes in a
   text have no tab index, and leave the lines around them alone. */
:where([role="button"], [role="checkbox"], [role="switch"], [role="link"]):where([tabindex])::before {
  content: "";
  position: absolute;
  inset: min(0px, (100% - 44px) / 2);
}
/* The boxes of a list stand close under each other. */
[role="checkbox"]::before { inset-block: -3px; }
@media (hover: hover) {
  :where([role="button"], [role="link"], [role="menuitem"], [role="radio"], [role="switch"], [role="tab"]):where([tabindex]):hover::after {
    content: "";
    position: absolute;
    inset: 0;
    border-radius: inherit;
    background: var(--subtle);
  }
}
::selection { background: color-mix(in srgb, var(--accent) 30%, transparent); }
`;

export const dressSurroundings: DressSurroundings = (colors) => {
  const { style } = document.documentElement;
  for (const [role, colour] of Object.entries(colors)) {
    style.setProperty(`--${role.replace(/[A-Z]/g, (big) => `-${big.toLowerCase()}`)}`, colour);
  }
  if (document.getElementById('surroundings')) return;
  const sheet = document.createElement('style');
  sheet.id = 'surroundings';
  sheet.textContent = STYLE;
  document.head.append(sheet);
};
