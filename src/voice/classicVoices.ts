import { defineVoices, UNWRITTEN } from './voiceRow';

/** The voices of the classic themes. They close every day with their footer. */
export const CLASSIC_VOICES = defineVoices<'classic'>({
  scratchpad: UNWRITTEN,
  mono: UNWRITTEN,
  redpen: UNWRITTEN,
  lavender: UNWRITTEN,
  sticky: UNWRITTEN,
  paper: UNWRITTEN,
  midnight: UNWRITTEN,
  forest: UNWRITTEN,
  ocean: UNWRITTEN,
  sunset: UNWRITTEN,
});
