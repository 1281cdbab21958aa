import { renderRouter, screen } from 'expo-router/testing-library';

it('starts on Android', async () => {
  await renderRouter('./src/app');
  expect(await screen.findByTestId('application')).toBeTruthy();
});

it('the link to a day opens it in the Today tab', async () => {
  const router = await renderRouter('./src/app', { initialUrl: '/day/2026-01-05' });
  await screen.findByTestId('application');
  expect(router.getSegments()).toEqual(['(tabs)', '(today)', 'day', '[date]']);
});
