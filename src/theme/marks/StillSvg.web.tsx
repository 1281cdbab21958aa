import type { CSSProperties } from 'react';
import type { StillSvgProps } from './stillSvgProps';
import { svgText } from './svgText';

/** One element with a picture, where the browser would have one for each stroke. */
export function StillSvg({ width, height, children, ...view }: StillSvgProps) {
  const svg = svgText(
    'svg',
    { xmlns: 'http://www.w3.org/2000/svg', width, height, ...view },
    children,
  );
  const style = {
    width,
    height,
    flexShrink: 0,
    backgroundImage: `url("data:image/svg+xml,${svg.replaceAll(/[%#"]/g, encodeURIComponent)}")`,
    printColorAdjust: 'exact',
  } as CSSProperties;
  return <div aria-hidden style={style} />;
}
