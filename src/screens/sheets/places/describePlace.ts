import type { LocationSegment } from '@/model/records';
import type { PostalAddress } from '@/platform/position/types';

type Words = Pick<LocationSegment, 'name' | 'address'>;

const join = (separator: string, ...parts: readonly (string | null | undefined)[]) =>
  parts.filter(Boolean).join(separator);

/** A place by what stands there, or else by the name it was looked for. */
export function describePlace(there: PostalAddress | null, fallback: string): Words {
  if (!there) return { name: fallback, address: '' };
  const street = join(' ', there.streetNumber, there.street);
  const city = there.city || there.subregion;
  // Berlin lies in Berlin.
  const region = there.region === city ? '' : there.region;
  const town = join(' ', city, region, there.postalCode);
  const address = join(', ', street, town, there.country);
  // A house is often named by its number alone.
  const ownName = there.name === there.streetNumber ? '' : there.name;
  return { name: ownName || fallback || street || address, address };
}

/** '12 King St, Newtown' */
export const shortAddress = (there: PostalAddress | null): string =>
  join(', ', join(' ', there?.streetNumber, there?.street), there?.city || there?.subregion);
