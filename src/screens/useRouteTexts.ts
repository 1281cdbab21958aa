import { useRoute } from 'expo-router';

/**
 * What a screen was opened with, as it was written. The router's own hook for parameters decodes them a
 * second time: it would take a folder "50%25" for "50%", and lose the way to most files of a phone.
 */
export function useRouteTexts<T extends object>(): Partial<T> {
  const { params = {} } = useRoute<{ key: string; name: string; params?: Partial<T> }>();
  return params;
}
