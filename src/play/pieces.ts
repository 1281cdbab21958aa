// The lazy code of Crazy Style and of the gems' themes. Browsers fetch it as one file with the first use of any part:
// the bundler would move what several files share into the application's first one.

export { hypeFor } from '@/model/play/hypeFor';
export { fireChaos } from './effects/fireChaos';
export { Slap } from './effects/Slap';
export { startParty } from './effects/startParty';
export { AllWidgets } from './extras/AllWidgets';
export { CrazyExtras } from './extras/CrazyExtras';
export { CutGem } from './gems/CutGem';
export { GoldRule } from './gems/GoldRule';
export { TickBurst } from './gems/TickBurst';
export { WordmarkGleam } from './gems/WordmarkGleam';
export { FlameArt } from './header/FlameArt';
export { HeaderToys } from './header/HeaderToys';
export { JarArt } from './header/JarArt';
export { Mascot } from './Mascot';
export { OverScreens } from './OverScreens';
export { dropCoin } from './progress/dropCoin';
export { recordListDone, recordTick, recordWords, startHype } from './record';
export { Screensaver } from './screensaver/Screensaver';
export { CRAZY_ROWS } from './settings/crazyRows';
export { Trophies } from './trophies/Trophies';
