// The browser application with every change shown as it is saved.
import { passOn } from './lib/passOn.ts';

passOn(['expo', 'start', '--web', ...process.argv.slice(2)]);
