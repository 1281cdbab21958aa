import { Redirect } from 'expo-router';

/** An address that names no screen, as an old link may, leads to Today. */
export function NotFound() {
  return <Redirect href="/" />;
}
