// All that is drawn of the idle game. The browser fetches it as one file.
export { HATS } from './hero/hats';
export { SirWiggleton } from './hero/SirWiggleton';
export { Wiggleton } from './Wiggleton';
