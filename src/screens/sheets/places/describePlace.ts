import type { LocationSegment } from '@/model/records';
import type { PostalAddress } from '@/platform/position/types';

type Words = Pick<LocationSegment, 'name' | 'address'>;

const join = (separator: string, ...parts: readonly (string | null | undefined)[]) =>
  parts.filter(Boolean).join(separator);

/**
 * The name and address of a place. Without a name of its own, it gets the one that was searched
 * for.
 */
export function describePlace(there: PostalAddress | null, fallback: string): Words {
  if (!there) return { name: fallback, address: '' };
  const street = join(' ', there.streetNumber, there.street);
  const city = there.city || there.subregion;
  // Leaves out a region named like its city, as for Berlin.
  const region = there.region === city ? '' : there.region;
  const town = join(' ', city, region, there.postalCode);
  const address = join(', ', street, town, there.country);
  // Maps often give the house number as the name.
  const ownName = there.name === there.streetNumber ? '' : there.name;
  return { name: ownName || fallback || street || address, address };
}

/** '12 King St, Newtown' */
export const shortAddress = (there: PostalAddress | null): string =>
  join(', ', join(' ', there?.streetNumber, there?.street), there?.city || there?.subregion);
