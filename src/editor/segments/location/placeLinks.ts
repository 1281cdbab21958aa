import type { LocationSegment } from '@/model/records';

/** Half an emoji can't be put into a link, and brackets end the name in one. */
const encode = (text: string) =>
  encodeURIComponent(text.replace(/[\ud800-\udfff]/gu, '')).replace(
    /[()]/g,
    (bracket) => `%${bracket.charCodeAt(0).toString(16)}`,
  );

/** Shows a place in the phone's own maps, or else on a web page. */
export function placeLinks({ name, address, latitude, longitude }: Omit<LocationSegment, 'id'>) {
  const label = encode(name || address);
  const point =
    latitude === undefined || longitude === undefined ? null : `${latitude},${longitude}`;
  return {
    phone: point ? `geo:${point}?q=${point}(${label})` : `geo:0,0?q=${label}`,
    web: `https://www.google.com/maps/search/?api=1&query=${point ?? label}`,
  };
}
