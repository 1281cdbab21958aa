import { useRoute } from 'expo-router';

/**
 * The parameters of a route, decoded once. If a link repeats one, the first value counts. The router's own hook decodes
 * them a second time: it would take a folder "50%25" for "50%", and break the paths of most files on a phone.
 */
export function useRouteTexts<T extends object>(): Partial<T> {
  const { params = {} } = useRoute<{ key: string; name: string; params?: Partial<T> }>();
  const texts = Object.entries(params).map(([name, value]) => [name, [value].flat()[0]]);
  return Object.fromEntries(texts);
}
