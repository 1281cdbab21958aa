import { renderRouter, screen } from 'expo-router/testing-library';

it('the link to a day opens it in the Today tab', async () => {
  const router = await renderRouter('./src/app', { initialUrl: '/day/2026-01-05' });
  await screen.findByTestId('application');
  expect(router.getSegments()).toEqual(['(tabs)', '(today)', 'day', '[date]']);
});
