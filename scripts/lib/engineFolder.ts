const FOLDERS = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' } as const;

/** The folder for this computer in the packages with the phone's JavaScript engine. */
export const ENGINE_FOLDER = FOLDERS[process.platform as keyof typeof FOLDERS];
