import type { LocationSegment } from '@/model/records';
import { dropHalfCharacters } from '@/model/text/wholeCharacters';

/** Brackets end the name in a link. */
const encode = (text: string) =>
  encodeURIComponent(dropHalfCharacters(text)).replace(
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
