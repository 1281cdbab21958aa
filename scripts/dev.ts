// The browser application with every change shown as it is saved. Only this machine can open it.
import { passOn } from './lib/passOn.ts';

passOn(['expo', 'start', '--web', '--localhost', ...process.argv.slice(2)]);
