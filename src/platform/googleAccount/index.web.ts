import type { AskForIdentity, OpenGoogleAccount } from './types';

export const openGoogleAccount: OpenGoogleAccount = null;

export const askForIdentity: AskForIdentity = null;
