import {
  AuthenticationType,
  authenticateAsync,
  cancelAuthenticate,
  getEnrolledLevelAsync,
  SecurityLevel,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import type { Authenticate, FindOwnerProof, HasScreenLock } from './types';

export const authenticate: Authenticate = async (reason) => {
  // Cancel an earlier request: while one is open, the phone refuses the next, even if its dialog is gone.
  await cancelAuthenticate().catch(() => {});
  return authenticateAsync({ promptMessage: reason }).then(
    ({ success }) => success,
    () => false,
  );
};

export const hasScreenLock: HasScreenLock = () =>
  getEnrolledLevelAsync().then(
    (level) => level !== SecurityLevel.NONE,
    () => true,
  );

export const findOwnerProof: FindOwnerProof = () =>
  supportedAuthenticationTypesAsync().then(
    (types) => {
      if (types.includes(AuthenticationType.FACIAL_RECOGNITION)) return 'face';
      return types.includes(AuthenticationType.FINGERPRINT) ? 'fingerprint' : 'screen lock';
    },
    () => 'screen lock',
  );
