const FOLDERS = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' } as const;

/** Where the packages of the phone's engine have its programs for this computer. */
export const ENGINE_FOLDER = FOLDERS[process.platform as keyof typeof FOLDERS];
