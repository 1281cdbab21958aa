import type { OpenGoogleAccount } from './types';

export const openGoogleAccount: OpenGoogleAccount = null;
