import type { TextFragment } from './types';

/** A run of text in a PDF, with its matrix. */
type Run = {
  readonly str: string;
  readonly transform: readonly number[];
  readonly width: number;
};

type Page = {
  readonly number: number;
  readonly width: number;
  readonly height: number;
  /** The matrix from the file's coordinates to those of the visible page. */
  readonly transform: readonly number[];
};

type Point = { readonly x: number; readonly y: number };

/** Runs further apart than this part of their height are separate words. */
const TOUCHING = 0.1;
/** Bullets of lists, including characters of symbol fonts. */
const BULLET = /^[•●○■□◦▪‣➢\ue000-\uf8ff]$/;
const NUMBER = /^\d{1,3}[.)]$/;
/** The largest distance between a bullet or number and its item, in heights of the text. */
const MARK_DISTANCE = 4;

/** Joins the runs of a page into words. A PDF may split a word into several runs, wherever its style changes. */
export function fragmentsOfPage(runs: readonly Run[], page: Page): TextFragment[] {
  const fragments: TextFragment[] = [];
  let text = '';
  let from: Point = { x: 0, y: 0 };
  let to = from;
  let height = 0;
  let spaced = false;

  const finish = () => {
    if (text === '') return;
    fragments.push({
      text: BULLET.test(text) ? '•' : text,
      x: Math.min(from.x, to.x) / page.width,
      y: (Math.min(from.y, to.y) - height) / page.height,
      w: Math.abs(to.x - from.x) / page.width,
      // Not the vertical extent: text written upwards along a margin would then overlap all lines beside it.
      h: height / page.height,
      page: page.number,
    });
  };

  for (const run of runs) {
    if (run.str.trim() === '') {
      spaced = true;
      continue;
    }
    const [right, up, start] = axesOfRun(run, page);
    const size = Math.hypot(up.x, up.y);
    const distance = Math.hypot(start.x - to.x, start.y - to.y);
    const isMark = BULLET.test(text) || NUMBER.test(text);
    if (isMark && Math.abs(start.y - to.y) < size / 2 && distance < MARK_DISTANCE * size) {
      text = `${NUMBER.test(text) ? text : '•'} ${run.str}`;
    } else if (text !== '' && !spaced && distance <= TOUCHING * size) {
      text += run.str;
    } else {
      finish();
      text = run.str;
      from = start;
      height = size;
    }
    spaced = false;
    const length = run.width / (Math.hypot(right.x, right.y) || 1);
    to = { x: start.x + right.x * length, y: start.y + right.y * length };
  }
  finish();
  return fragments;
}

/** The directions along and across a run's text, and its starting point. */
function axesOfRun({ transform: run }: Run, { transform: page }: Page): [Point, Point, Point] {
  const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = run;
  const [pa = 0, pb = 0, pc = 0, pd = 0, pe = 0, pf = 0] = page;
  const turned = (x: number, y: number): Point => ({ x: pa * x + pc * y, y: pb * x + pd * y });
  const start = turned(e, f);
  return [turned(a, b), turned(c, d), { x: start.x + pe, y: start.y + pf }];
}
