import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';

/** Goes to Today from an address without a screen, such as an old link. */
export function NotFound() {
  const router = useRouter();
  // Today is already in the stack. A redirect would add a second one.
  useFocusEffect(useCallback(() => router.dismissTo('/'), [router]));
  return null;
}
