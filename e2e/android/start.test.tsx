import { renderRouter, screen } from 'expo-router/testing-library';

it('starts from the files a phone gets', async () => {
  await renderRouter('./src/app');
  expect(await screen.findByTestId('application')).toBeTruthy();
});

it('starts at a day within Today', async () => {
  const router = await renderRouter('./src/app', { initialUrl: '/day/2026-01-05' });
  await screen.findByTestId('application');
  expect(router.getSegments()).toEqual(['(tabs)', '(today)', 'day', '[date]']);
});
