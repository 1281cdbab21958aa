import { fileURLToPath } from 'node:url';

/** The project's folder. */
export const ROOT = fileURLToPath(new URL('../..', import.meta.url));

/** Where the built browser application lies. */
export const WEB_BUILD = `${ROOT}dist/web`;
