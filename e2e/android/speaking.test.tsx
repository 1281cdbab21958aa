import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { ExpoSpeechRecognitionModule as recogniser } from 'expo-speech-recognition';
import { useUI } from '@/state/useUI';

const mockListeners = new Map<string, (event?: unknown) => void>();
jest.mock('expo-speech-recognition', () => ({
  ExpoSpeechRecognitionModule: {
    supportsOnDeviceRecognition: jest.fn(() => true),
    requestPermissionsAsync: jest.fn(async () => ({ granted: true })),
    addListener: (name: string, listener: () => void) => {
      mockListeners.set(name, listener);
      return { remove: () => mockListeners.delete(name) };
    },
    start: jest.fn(),
    stop: jest.fn(),
    androidTriggerOfflineModelDownload: jest.fn(async () => ({ status: 'download_success' })),
  },
}));

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

it('writes spoken words, recognised on the phone alone, and offers to download what that needs', async () => {
  await renderRouter('./src/app');
  await fireEvent.press(await screen.findByRole('button', { name: 'Start typing' }));
  await fireEvent(await screen.findByLabelText('Note text'), 'focus');
  await act(() => useUI.getState().setKeyboardHeight(300));

  jest.mocked(recogniser.supportsOnDeviceRecognition).mockReturnValueOnce(false);
  await press('Speak');
  await screen.findByText('Voice notes need speech on this phone');
  expect(recogniser.requestPermissionsAsync).not.toHaveBeenCalled();
  await press('OK');

  // Understood in principle, but its files were never fetched.
  await press('Speak');
  await screen.findByRole('button', { name: 'Listening. Tap to add the words' });
  await act(() => mockListeners.get('error')?.({ error: 'language-not-supported' }));
  await act(() => mockListeners.get('end')?.());
  await press('Download');
  await screen.findByText('Ready. Tap to speak.');

  await press('Speak');
  await screen.findByRole('button', { name: 'Listening. Tap to add the words' });
  expect(recogniser.start).toHaveBeenCalledWith(
    expect.objectContaining({ requiresOnDeviceRecognition: true }),
  );
  await act(() => mockListeners.get('result')?.({ results: [{ transcript: 'call Ana' }] }));
  await press('Listening. Tap to add the words');
  expect(recogniser.stop).toHaveBeenCalled();
  await act(() => mockListeners.get('end')?.());
  await press('Done');
  expect(await screen.findByText('Call Ana')).toBeTruthy();
  expect(mockListeners.size).toBe(0);
});
