import { renderRouter, screen } from 'expo-router/testing-library';

it('starts from the files a phone gets', async () => {
  await renderRouter('./src/app');
  expect(await screen.findByTestId('application')).toBeTruthy();
});
