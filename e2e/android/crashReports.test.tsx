import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';

jest.mock('@/platform/build', () => ({
  APP_VERSION: '1.0.0',
  BUILD_NUMBER: '7',
  BUILD: { sentryDsn: 'https://key@reports.example/1' },
}));

/** Tells whether the package that sends the reports was loaded. */
const mockLoaded = jest.fn();
jest.mock('@sentry/react-native', () => {
  mockLoaded();
  return jest.requireActual('@sentry/react-native');
});

it('loads the crash reporter only once the user agrees, and sends none of their words', async () => {
  const sent: string[] = [];
  global.fetch = jest.fn(async (address, { body } = {}) => {
    if (String(address).startsWith('https://reports.example')) sent.push(String(body));
    return { status: 200, headers: { get: () => null } };
  }) as never;

  await renderRouter('./src/app', { initialUrl: '/settings/privacy' });
  const reports = await screen.findByRole('switch', { name: 'Crash Reports' });
  expect(mockLoaded).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(reports));

  const { addBreadcrumb, captureException } = await import('@sentry/react-native');
  addBreadcrumb({ category: 'console', message: 'Gifts for Ann' });
  captureException(new Error('No list "Gifts for "dear" Ann" here'));
  await waitFor(() => expect(sent).toHaveLength(1));
  expect(sent[0]).toContain('No list \\"…\\" here');
  expect(sent[0]).not.toMatch(/Gifts|dear|Ann\b/);
});
