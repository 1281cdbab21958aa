import { type CSSProperties, useId } from 'react';
import type { StillSvgProps } from './stillSvgProps';
import { svgText } from './svgText';

/**
 * One element for React, where there would be one for each stroke: it goes through all that is on the
 * screen whenever somebody changes the tab.
 */
export function StillSvg({ many = false, children, ...frame }: StillSvgProps) {
  const id = useId();
  const drawing = svgText(children);
  if (many) return <Picture {...frame} drawing={drawing} />;
  // Two drawings on one screen may give a colour the same name.
  const __html = drawing.replaceAll(/ id='|url\(#/g, (name) => name + id);
  // biome-ignore lint/security/noDangerouslySetInnerHtml: It is written here, and all that is put into it is escaped.
  return <svg {...frame} aria-hidden dangerouslySetInnerHTML={{ __html }} />;
}

type PictureProps = Omit<StillSvgProps, 'many' | 'children'> & { drawing: string };

/**
 * One element for the browser, too. It keeps a picture once for all places, but looks after each different
 * one between any two things it does, so this isn't for what stands in a single place.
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
