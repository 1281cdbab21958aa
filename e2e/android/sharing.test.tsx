import { renderRouter, screen } from 'expo-router/testing-library';
import { hasSignedIn, shareClient } from '@/people/server/shareClient';
import { AUTH_REDIRECT } from '@/platform/links';
import { redirectSystemPath } from '@/shell/arrivals/redirectSystemPath';

jest.mock('@/platform/build', () => ({
  BUILD: { share: { url: 'https://share.example', key: 'public' } },
}));
jest.mock('expo-crypto', () => {
  const { webcrypto } = jest.requireActual('node:crypto');
  return {
    getRandomValues: (bytes: Uint8Array) => webcrypto.getRandomValues(bytes),
    digest: (name: string, data: BufferSource) => webcrypto.subtle.digest(name, data),
  };
});
jest.mock('expo-secure-store', () => {
  const safe = new Map<string, string>();
  return {
    getItemAsync: async (name: string) => safe.get(name) ?? null,
    setItemAsync: async (name: string, value: string) => void safe.set(name, value),
    deleteItemAsync: async (name: string) => void safe.delete(name),
  };
});

it('signs in by code and by link on an engine without Web Crypto', async () => {
  Object.defineProperty(globalThis, 'crypto', { value: undefined, writable: true });
  const user = { id: 'ann', email: 'ann@example.com' };
  const session = { access_token: 'a.b.c', refresh_token: 'r', expires_in: 3600, user };
  const asked: { url: URL; body: Record<string, string> | null }[] = [];
  global.fetch = (async (address: string, { body }: RequestInit = {}) => {
    asked.push({ url: new URL(address), body: JSON.parse(String(body ?? null)) });
    return Response.json(/verify|grant_type=pkce/.test(address) ? session : {});
  }) as typeof fetch;

  expect(await hasSignedIn()).toBe(false);
  const client = await shareClient();
  const options = { emailRedirectTo: AUTH_REDIRECT };
  await client?.auth.signInWithOtp({ email: user.email, options });
  expect(asked[0]?.url.searchParams.get('redirect_to')).toBe('com.vellumary.app://auth-callback');
  expect(asked[0]?.body?.code_challenge_method).toBe('s256');

  await client?.auth.verifyOtp({ email: user.email, token: '123456', type: 'email' });
  expect(await hasSignedIn()).toBe(true);

  // The link in the e-mail does the same, and leads back to Today when the phone had closed the application.
  await client?.auth.signInWithOtp({ email: user.email, options });
  const link = redirectSystemPath({ path: `${AUTH_REDIRECT}?code=4f9a31c0`, initial: true });
  const router = await renderRouter('./src/app', { initialUrl: link });
  await screen.findByText('Signed in. You can share now.');
  expect(asked.map(({ body }) => body?.auth_code)).toContain('4f9a31c0');
  expect(router.getPathname()).toBe('/');
  await client?.auth.stopAutoRefresh();
});
