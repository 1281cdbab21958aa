import { Trouble } from './Trouble.ts';

// Loaded before each script. Prints a `Trouble` without its stack trace.
process.on('uncaughtException', (error) => {
  console.error(error instanceof Trouble ? error.message : error);
  process.exit(1);
});
