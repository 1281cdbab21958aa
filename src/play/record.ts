// What counts. A phone may start the application for a single tick, and loads none of the views then.
export { recordListDone } from './progress/recordListDone';
export { recordTick } from './progress/recordTick';
export { recordWords, startHype } from './progress/recordWords';
