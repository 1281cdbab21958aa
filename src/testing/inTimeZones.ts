import { afterAll, beforeAll, describe } from 'vitest';

/** Ordinary shifts in spring and autumn, shifts the other way round, and a shift of half an hour. */
const TIME_ZONES = ['Europe/Berlin', 'America/New_York', 'Australia/Lord_Howe'];

/**
 * Runs the tests once in each zone. Vitest gives every test file a process of its own, and Node
 * follows a change of TZ there at once; in a worker thread it would not, and the tests would pass
 * without ever leaving the zone they started in. So that is checked first.
 *
 *     inTimeZones((zone) => it('finds noon', () => …));
 */
export function inTimeZones(tests: (zone: string) => void, zones = TIME_ZONES): void {
  describe.each(zones)('in %s', (zone) => {
    const before = process.env.TZ;
    beforeAll(() => {
      process.env.TZ = zone;
      const actual = Intl.DateTimeFormat().resolvedOptions().timeZone;
      if (actual !== zone) throw new Error(`Wanted the time zone ${zone}, still in ${actual}`);
    });
    afterAll(() => {
      if (before === undefined) delete process.env.TZ;
      else process.env.TZ = before;
    });
    tests(zone);
  });
}
