import { firstName } from './shareLook';

/**
 * Tells who asked for a photo.
 *
 *     askLine(['Anna', 'Bo']) // 'Anna and Bo asked for this photo'
 */
export const askLine = (names: readonly string[]): string =>
  names.length > 2
    ? `${names.length} people asked for this photo`
    : names.length > 0
      ? `${names.join(' and ')} asked for this photo`
      : '';

/** The name under which a user asks others for a photo. */
export const askName = (shareName: string, email = ''): string =>
  firstName(shareName) || firstName(email) || 'Someone';
