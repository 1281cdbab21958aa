import type { SketchInk, SketchSegment } from '@/model/records';

const INKS: Readonly<Record<SketchInk, string>> = {
  charcoal: '#1F2937',
  blue: '#2563EB',
  red: '#DC2626',
};
const WIDTH = 1000;
const USUAL_ASPECT = 0.6;
/** Lines are as thick as they were on the phone, whose paper is about a third of this one wide. */
const FROM_SCREEN = 3;

/** A sketch as a drawing that stays sharp at every size. */
export function sketchSvg({ aspect, strokes }: Pick<SketchSegment, 'aspect' | 'strokes'>): string {
  const height = Math.round(WIDTH * (aspect || USUAL_ASPECT));
  const paths = strokes.map(({ ink, width, points }) => {
    const path = pathOf(points);
    return (
      path &&
      `<path d="${path}" stroke="${INKS[ink] ?? INKS.charcoal}" stroke-width="${width * FROM_SCREEN}" ` +
        'fill="none" stroke-linecap="round" stroke-linejoin="round"/>'
    );
  });
  return (
    `<svg class="sketch" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${height}">` +
    `${paths.join('')}</svg>`
  );
}

function pathOf(points: readonly number[]): string {
  const pairs = Array.from({ length: Math.floor(points.length / 2) }, (_, index) =>
    points
      .slice(2 * index, 2 * index + 2)
      .map((value) => value.toFixed(1))
      .join(),
  );
  // A line that goes nowhere draws nothing: a dot needs some length.
  return pairs.length === 0 ? '' : `M${pairs.join('L')}${pairs.length === 1 ? 'l0.1,0' : ''}`;
}
