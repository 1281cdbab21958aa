import { authenticateAsync, getEnrolledLevelAsync, SecurityLevel } from 'expo-local-authentication';
import type { Authenticate, HasScreenLock } from './types';

export const authenticate: Authenticate = (reason) =>
  authenticateAsync({ promptMessage: reason }).then(
    ({ success }) => success,
    () => false,
  );

export const hasScreenLock: HasScreenLock = () =>
  getEnrolledLevelAsync().then(
    (level) => level !== SecurityLevel.NONE,
    () => true,
  );
