// All that is drawn of the idle game, and what testers set off. The browser fetches it as one file.
export { crazyMoments } from './developer/crazyMoments';
export { fillSample } from './developer/fillSample';
export { findGem } from './developer/findGem';
export { squigTools } from './developer/squigTools';
export { HATS } from './hero/hats';
export { SirWiggleton } from './hero/SirWiggleton';
export { Wiggleton } from './Wiggleton';
