import { TITLE_WORDS, type TitledWord } from './art/titleWords';
import { Lettering, type LetteringLook } from './Lettering';
import { Stretching } from './tricks/Playing';

/** The title of a screen, in the letters of the application's name. */
export function TitleMark({ word, ...look }: LetteringLook & { word: TitledWord }) {
  return (
    <Lettering
      {...look}
      {...TITLE_WORDS[word]}
      word={word}
      moving={(squiggle, { start }) =>
        look.hop ? <Stretching start={start}>{squiggle}</Stretching> : squiggle
      }
    />
  );
}

/** Whether there is a drawing for a title. Any other must be shown as text. */
export function hasTitleMark(title: string): title is TitledWord {
  return title !== 'tracking' && Object.hasOwn(TITLE_WORDS, title);
}
