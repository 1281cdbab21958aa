// The lazy code of the idle game, and of the tools for testers. Browsers fetch it as one file.
export { crazyMoments } from './developer/crazyMoments';
export { fillSample } from './developer/fillSample';
export { findGem } from './developer/findGem';
export { squigTools } from './developer/squigTools';
export { HATS } from './hero/hats';
export { SirWiggleton } from './hero/SirWiggleton';
export { Wiggleton } from './Wiggleton';
