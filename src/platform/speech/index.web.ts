import type { Speech } from './types';

type Result = { readonly results: ArrayLike<ArrayLike<{ readonly transcript: string }>> };

/** The API of browsers that can recognise speech without a server. Others aren't used. */
type Recogniser = {
  lang: string;
  interimResults: boolean;
  processLocally: boolean;
  onresult: (result: Result) => void;
  onerror: (event: { readonly error: string }) => void;
  onend: () => void;
  start(): void;
  stop(): void;
  abort(): void;
};
type Recognisers = {
  new (): Recogniser;
  available?(wanted: { langs: string[]; processLocally: true }): Promise<string>;
};

const Recognition = (window as { SpeechRecognition?: Recognisers }).SpeechRecognition;
const SILENT: readonly string[] = ['no-speech', 'aborted'];

/** Doesn't ask the user for permission. */
async function hasMicrophone(): Promise<boolean> {
  const found = await navigator.mediaDevices.enumerateDevices();
  return found.some(({ kind }) => kind === 'audioinput');
}

export const speech: Speech = {
  available: Recognition?.available !== undefined,
  understands: async (language) => {
    // Some browsers crash here without a microphone. Return true: `mayListen` then reports what is missing.
    if (!(await hasMicrophone())) return true;
    const state = await Recognition?.available?.({ langs: [language], processLocally: true });
    return state === 'available';
  },
  getLanguage: async () => {
    throw new Error('Browsers get theirs by themselves.');
  },
  mayListen: async () => {
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
      for (const track of stream.getTracks()) track.stop();
      return true;
    } catch {
      return false;
    }
  },
  listen: (language, { onWords, onEnd, onError }) => {
    if (!Recognition) throw new Error('This browser understands no speech.');
    const recogniser = new Recognition();
    const silence = { onresult: () => {}, onerror: () => {}, onend: () => {} };
    Object.assign(recogniser, {
      lang: language,
      interimResults: true,
      processLocally: true,
      onresult: ({ results }: Result) =>
        onWords(Array.from(results, (result) => result[0]?.transcript ?? '').join('')),
      onerror: ({ error }: { error: string }) => {
        if (!SILENT.includes(error)) onError(false);
      },
      onend: onEnd,
    });
    recogniser.start();
    return {
      stop: () => recogniser.stop(),
      abort: () => {
        Object.assign(recogniser, silence);
        recogniser.abort();
      },
    };
  },
};
