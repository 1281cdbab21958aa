import { useEffect, useRef, useState } from 'react';
import { onClosing } from '@/platform/appState';
import { device } from '@/platform/device';
import { readLocale } from '@/platform/locale';
import { speech } from '@/platform/speech';
import type { Listening } from '@/platform/speech/types';
import { voiceRefusal } from '@/smart/speech/voiceRefusal';
import { useUI } from '@/state/useUI';
import { tell } from '@/ui/dialog/dialog';
import { impactAsync } from '@/ui/haptics';
import { insertHeard, keepHeard, takesWords } from '../../edits/heardWords';
import { offerLanguage } from './offerLanguage';

/** One dictation, from the tap that starts it until its words are in the note. */
type Turn = { listening?: Listening };

const MICROPHONE_OFF = {
  title: 'Microphone is off',
  message: `Turn on the microphone and speech recognition for Vellumary ${device.permissions} to speak notes.`,
};

/** Listens from one tap to the next, and puts what was said into the note. */
export function useDictation() {
  const current = useRef<Turn>(null);
  const [listening, setListening] = useState(false);
  // Closing or reloading the page doesn't end the edit.
  useEffect(() => onClosing(insertHeard), []);
  // Only stops listening: the end of the edit has put the words into the note.
  useEffect(
    () => () => {
      current.current?.listening?.abort();
      current.current = null;
    },
    [],
  );

  const start = async () => {
    if (!takesWords()) {
      const message = 'Tap where the words should go, then speak.';
      useUI.getState().showToast({ kind: 'info', message, durationMs: 3000 });
      return;
    }
    const turn: Turn = {};
    current.current = turn;
    // True when another tap has ended this turn, and perhaps begun the next one.
    const isOver = () => current.current !== turn;
    const end = () => {
      if (isOver()) return;
      current.current = null;
      setListening(false);
    };
    const fail = () => {
      end();
      const message = 'Couldn’t hear that. Try again?';
      useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
    };
    try {
      const language = readLocale().tag;
      const refusal =
        voiceRefusal(await speech.understands(language), language, device.place) ??
        (!isOver() && !(await speech.mayListen()) && MICROPHONE_OFF);
      if (isOver()) return;
      if (refusal) {
        end();
        await tell(refusal.title, refusal.message);
        return;
      }
      turn.listening = speech.listen(language, {
        onWords: keepHeard,
        onEnd: () => {
          end();
          insertHeard();
        },
        onError: (lacksLanguage) => {
          if (!lacksLanguage) return fail();
          end();
          void offerLanguage(language);
        },
      });
      void impactAsync('medium');
      setListening(true);
    } catch {
      fail();
    }
  };

  const press = () => {
    const turn = current.current;
    if (!turn) void start();
    else if (turn.listening) {
      void impactAsync('light');
      turn.listening.stop();
    } else current.current = null;
  };
  return { listening, press };
}
