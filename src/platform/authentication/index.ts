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
  // While a question is open, the phone refuses the next one, also when the first was lost.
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
