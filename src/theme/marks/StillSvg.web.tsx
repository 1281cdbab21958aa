import { type CSSProperties, useId } from 'react';
import type { StillSvgProps } from './stillSvgProps';
import { svgText } from './svgText';

/**
 * Renders the drawing as one element, not one for each stroke: React walks all elements on the screen whenever
 * the user changes the tab.
 */
export function StillSvg({ many = false, children, ...frame }: StillSvgProps) {
  const id = useId();
  const drawing = svgText(children);
  if (many) return <Picture {...frame} drawing={drawing} />;
  // Make ids unique: two drawings on one screen may use the same ones.
  const __html = drawing.replaceAll(/ id='|url\(#/g, (name) => name + id);
  // biome-ignore lint/security/noDangerouslySetInnerHtml: It is written here, and all that is put into it is escaped.
  return <svg {...frame} aria-hidden dangerouslySetInnerHTML={{ __html }} />;
}

type PictureProps = Omit<StillSvgProps, 'many' | 'children'> & { drawing: string };

/**
 * Uses the drawing as a background image, so that the browser renders it once for all places. Only for drawings
 * that occur often: each different image costs the browser a little in every frame.
 */
function Picture({ width, height, viewBox, drawing }: PictureProps) {
  const svg = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='${viewBox}'>${drawing}</svg>`;
  const style = {
    width,
    height,
    flexShrink: 0,
    backgroundImage: `url("data:image/svg+xml,${svg.replaceAll(/[%#"]/g, encodeURIComponent)}")`,
    printColorAdjust: 'exact',
  } as CSSProperties;
  return <div aria-hidden style={style} />;
}
