import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';

/** An address that names no screen, as an old link may, leads to Today. */
export function NotFound() {
  const router = useRouter();
  // Today lies beneath already; a redirect would lay a second one above it.
  useFocusEffect(useCallback(() => router.dismissTo('/'), [router]));
  return null;
}
