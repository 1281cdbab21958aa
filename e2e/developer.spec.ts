import { expect, test } from './support/test';

const START = { now: '2027-01-31T10:00', route: '/settings' } as const;

test('the Developer settings trigger rare events, and are only offered to testers', async ({
  open,
}) => {
  const others = await open(START);
  await expect(others.getByRole('button', { name: /^Patch Notes/ })).toBeVisible();
  await expect(others.getByRole('heading', { name: 'Developer' })).toHaveCount(0);

  const page = await open({ ...START, testers: true });
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await press(/^Sir Vuvazeruvud/);
  await press('Add an Hour of Play');
  await expect(page.getByRole('switch', { name: 'Sir Vuvazeruvud on Today' })).toBeVisible();

  await press(/^Fill with Sample Data/);
  await expect(page.getByText('Sample notes and pages added')).toBeVisible();

  await press(/^Crazy Moments/);
  await expect(page.getByRole('alertdialog', { name: /^Crazy Style is off/ })).toBeVisible();
  await press('OK');

  await press(/^Find a Gem/);
  await expect(page.getByRole('alertdialog', { name: /^You found/ })).toBeVisible();
});
