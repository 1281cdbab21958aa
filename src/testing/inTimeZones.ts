import { afterAll, beforeAll, describe } from 'vitest';

/** Summer time in the north, also on other days, and in the south, with a shift of half an hour. */
const TIME_ZONES = ['Europe/Berlin', 'America/New_York', 'Australia/Lord_Howe'];

/**
 * Runs the tests once in each time zone. This needs a process for each test file, which is the default of
 * Vitest: in a worker thread Node ignores changes of TZ, and all tests would silently run in the same zone.
 * So the zone is checked first.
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
