// Browsers have no splash screen. So this draws the animated logo as soon as the page loads, and removes it when the
// first screen is rendered. `LaunchOverlay` does this on phones.
import { BRAND_ART } from '@/brand/art/brandArt';
import { keyValue } from '@/platform/keyValue';
import { BRAND } from '@/theme/palette';
import { BOX } from './mark';
import type { Splash } from './types';

/** The key under which reduced motion is saved for the next start, which draws before the settings are loaded. */
const CALM = 'calm';
const FADE_MS = 220;
const CALM_FADE_MS = 150;

let cover: HTMLElement | null = null;
let drawn: Promise<unknown> | null = null;

function hold(): void {
  if (cover) return;
  const isDark = matchMedia('(prefers-color-scheme: dark)').matches;
  const { initial, squiggle, squiggleStroke } = BRAND_ART.mark;
  const drawing = (path: string) =>
    `<svg width="${BOX.width}" height="${BOX.height}" viewBox="${BOX.viewBox}">${path}</svg>`;
  cover = document.createElement('div');
  cover.dataset.testid = 'launch';
  cover.ariaHidden = 'true';
  cover.style.cssText = `position: fixed; inset: 0; z-index: 200; display: grid; place-content: center;
    pointer-events: none; background: ${isDark ? BRAND.deepNavy : BRAND.paper}`;
  cover.innerHTML = `
    <div style="grid-area: 1 / 1">
      ${drawing(`<path d="${initial}" fill="${isDark ? '#FFFFFF' : BRAND.charcoal}" />`)}
    </div>
    <div style="grid-area: 1 / 1">
      <div style="overflow: hidden">
        <div>
          ${drawing(`<path d="${squiggle}" fill="none" stroke="${BRAND.blue}"
            stroke-width="${squiggleStroke}" stroke-linecap="round" stroke-linejoin="round" />`)}
        </div>
      </div>
    </div>`;
  document.body.append(cover);
  const moving = cover.lastElementChild as Element;
  drawn = wantsCalm().then((calm) => (calm ? null : drawSquiggle(moving)));
}

/** Whether to draw without motion. Reading the saved value fails in browsers that don't let the page save data. */
const wantsCalm = async () =>
  matchMedia('(prefers-reduced-motion: reduce)').matches ||
  Boolean(await keyValue.get(CALM).catch(() => null));

/** Where the squiggle begins, as a fraction of the drawing's width. */
const SQUIGGLE_FROM = 0.56;

/**
 * Resolves when the squiggle is drawn. It then hops, while the cover may already be fading. The squiggle is revealed by
 * moving a clipping box, which the browser animates without the main thread, as that is busy loading the application.
 */
function drawSquiggle(squiggle: Element): Promise<unknown> {
  const up = (height: number) => `translateY(${-height}px)`;
  const hop = [
    { transform: up(0), easing: 'ease-out' },
    { transform: up(5), easing: 'ease-in', offset: 0.46 },
    { transform: up(-1), offset: 0.79 },
    { transform: up(0) },
  ];
  squiggle.animate(hop, { delay: 280, duration: 240 });
  const view = squiggle.firstElementChild as Element;
  const open = (from: number) => ({ transform: [`translateX(${from * 100}%)`, 'translateX(0)'] });
  const timing = { duration: 280, easing: 'ease-out' };
  view.firstElementChild?.animate(open(1 - SQUIGGLE_FROM), timing);
  return view.animate(open(SQUIGGLE_FROM - 1), timing).finished;
}

async function lift(calm?: boolean): Promise<void> {
  if (calm !== undefined) keyValue.set(CALM, calm ? 'yes' : '').catch(() => {});
  const lifted = cover;
  cover = null;
  await drawn;
  const duration = calm ? CALM_FADE_MS : FADE_MS;
  await lifted?.animate({ opacity: [1, 0] }, { duration, fill: 'forwards' }).finished;
  lifted?.remove();
}

export const splash: Splash = { hold, lift };
