// The functions that count progress. A phone may start the application only for a tick on a widget: then it loads these
// without any view.
export { recordListDone } from './progress/recordListDone';
export { recordTick } from './progress/recordTick';
export { recordWords, startHype } from './progress/recordWords';
