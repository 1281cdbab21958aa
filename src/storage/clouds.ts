import { Platform } from 'react-native';
import { BUILD } from '@/platform/build';
import { files } from '@/platform/files';
import { openGoogleAccount } from '@/platform/googleAccount';
import { googleDriveFor } from './sync/googleDrive';
import type { SyncProvider } from './sync/provider';

/** Null in the browser: signing in doesn't work there, and the bundler leaves the code out. */
const googleDrive =
  Platform.OS === 'web' ? null : googleDriveFor(BUILD.googleClientId, openGoogleAccount, files);

/** The clouds that this build can sync through. */
export const availableProviders: readonly SyncProvider[] = googleDrive ? [googleDrive] : [];

export const providerById = (id: string | null): SyncProvider | null =>
  availableProviders.find((provider) => provider.id === id) ?? null;
