import { afterAll, expect, it } from 'vitest';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { withColons } from './dottedTimes';
import { findTimes } from './foundTimes';
import { splitTimeLabel } from './timeLabels';

afterAll(() => setPhoneLocale('en-US'));

it('reads 18.30 as a time where the phone writes it so', () => {
  const times = () => findTimes('Sauna 18.30').map(({ hours, minutes }) => [hours, minutes]);
  setPhoneLocale('en-GB');
  expect([times(), splitTimeLabel('18.30 Sauna')]).toEqual([[], null]);
  setPhoneLocale('fi-FI');
  expect([times(), splitTimeLabel('18.30 Sauna, 2.50 m')]).toEqual([
    [[18, 30]],
    { kind: 'clock', label: '18:30', text: 'Sauna, 2.50 m' },
  ]);
});

it.each(['24.12.2026', '1.10.15', '2.50 €', '$ 2.50', '3.75 kg', '25.10', '1.000,50', '7.75'])(
  'leaves %s alone',
  (number) => {
    setPhoneLocale('da-DK');
    expect(withColons(number)).toBe(number);
  },
);
