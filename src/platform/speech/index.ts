import { ExpoSpeechRecognitionModule as recogniser } from 'expo-speech-recognition';
import type { Speech } from './types';

/** Errors that need no message: the user said nothing, or stopped it. */
const SILENT: readonly string[] = ['no-speech', 'speech-timeout', 'aborted'];

export const speech: Speech = {
  available: true,
  understands: async () => recogniser.supportsOnDeviceRecognition(),
  getLanguage: async (locale) =>
    (await recogniser.androidTriggerOfflineModelDownload({ locale })).status === 'download_success',
  mayListen: async () => (await recogniser.requestPermissionsAsync()).granted,
  listen: (language, { onWords, onEnd, onError }) => {
    const subscriptions = [
      recogniser.addListener('result', ({ results }) => onWords(results[0]?.transcript ?? '')),
      recogniser.addListener('error', ({ error }) => {
        if (!SILENT.includes(error)) onError(error === 'language-not-supported');
      }),
      recogniser.addListener('end', () => {
        forget();
        onEnd();
      }),
    ];
    const forget = () => {
      for (const subscription of subscriptions) subscription.remove();
    };
    recogniser.start({
      lang: language,
      interimResults: true,
      addsPunctuation: true,
      requiresOnDeviceRecognition: true,
    });
    return {
      stop: () => recogniser.stop(),
      abort: () => {
        forget();
        recogniser.abort();
      },
    };
  },
};
