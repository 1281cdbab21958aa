import type { Job } from '../startAll';
import { keepFocus } from './keepFocus';
import { pressWithSpace } from './pressWithSpace';
import { scrollByKey } from './scrollByKey';
import { undoByKey } from './undoByKey';

export const KEY_JOBS: readonly Job[] = [pressWithSpace, scrollByKey, keepFocus, undoByKey];
