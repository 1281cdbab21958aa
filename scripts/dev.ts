// Serves the browser application with hot reload, to this machine only.
import { passOn } from './lib/passOn.ts';

passOn(['expo', 'start', '--web', '--localhost', ...process.argv.slice(2)]);
