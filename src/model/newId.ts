import type { Millis } from './records';

const COUNTER_SIZE = 36 ** 4;
const RANDOM_SIZE = 36 ** 6;

let counter = 0;

/**
 * A new id for a note, page, segment, row, template or schedule. The counter keeps ids of one
 * millisecond apart, the random part those of two devices.
 *
 *     newId() // 'mbx2k9f4' + '0001' + 'x3k9qa'
 */
export function newId(now = Date.now(), random = Math.random()): string {
  counter = (counter + 1) % COUNTER_SIZE;
  return (
    now.toString(36) +
    counter.toString(36).padStart(4, '0') +
    Math.floor(random * RANDOM_SIZE)
      .toString(36)
      .padStart(6, '0')
  );
}

const NEW_ID_RE = /^([a-z\d]{8})[a-z\d]{10}$/;

/** When `newId` made an id. Undefined for an id of another form. */
export function timeOfId(id: string): Millis | undefined {
  const time = NEW_ID_RE.exec(id)?.[1];
  return time === undefined ? undefined : Number.parseInt(time, 36);
}
