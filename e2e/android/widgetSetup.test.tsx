import { render } from '@testing-library/react-native';
import { authenticateAsync } from 'expo-local-authentication';
import { fireEvent, screen } from 'expo-router/testing-library';
import { AppState } from 'react-native';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { PageWidgetSetup } from '@/surfaces/widgets/PageWidgetSetup';
import { aPage, noteData } from '@/testing/notes';

jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  authenticateAsync: jest.fn(),
  getEnrolledLevelAsync: async () => 3,
  supportedAuthenticationTypesAsync: async () => [1],
}));
jest.mock('@/storage/persistence', () => ({
  startPersistence: async () => {},
  flushSaves: async () => {},
}));

const widget = { widgetId: 7, widgetName: 'Page', height: 200, fontScale: 1 };

it('the setup of a widget shows no page of a locked application until the owner unlocks it', async () => {
  AppState.currentState = 'active';
  const { settings } = useNotes.getState();
  const data = noteData([], [aPage('trip', { title: 'Secret trip' })]);
  useNotes.setState({ data, hydrated: true, settings: { ...settings, lockRuvo: true } });
  jest.mocked(authenticateAsync).mockResolvedValueOnce({ success: false } as never);
  const end = jest.fn();
  const setup = await render(<PageWidgetSetup widget={widget} draw={() => {}} end={end} />);
  const unlock = await screen.findByRole('button', { name: 'Unlock with fingerprint' });
  expect(screen.queryByText('Secret trip')).toBeNull();

  jest.mocked(authenticateAsync).mockResolvedValueOnce({ success: true } as never);
  await fireEvent.press(unlock);
  await fireEvent.press(await screen.findByText('Secret trip'));
  expect(end).toHaveBeenCalledWith('ok');
  expect(useNotes.getState().settings.pageWidgets).toEqual({ 7: 'trip' });
  await setup.unmount();
  expect(useUI.getState().appLocked).toBe(true);
});
