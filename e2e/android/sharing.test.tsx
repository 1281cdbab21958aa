import { hasSignedIn, shareClient } from '@/people/shareClient';
import { AUTH_REDIRECT } from '@/platform/links';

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

it('signs in on an engine without crypto, and keeps the secret of it to itself', async () => {
  Object.defineProperty(globalThis, 'crypto', { value: undefined, writable: true });
  const user = { id: 'ann', email: 'ann@example.com' };
  const session = { access_token: 'a.b.c', refresh_token: 'r', expires_in: 3600, user };
  const asked: { url: URL; body: Record<string, string> }[] = [];
  global.fetch = (async (address: string, { body }: RequestInit = {}) => {
    asked.push({ url: new URL(address), body: JSON.parse(String(body)) });
    return Response.json(address.includes('/verify') ? session : {});
  }) as typeof fetch;

  expect(await hasSignedIn()).toBe(false);
  const client = await shareClient();
  const options = { emailRedirectTo: AUTH_REDIRECT };
  await client?.auth.signInWithOtp({ email: user.email, options });
  expect(asked[0]?.url.searchParams.get('redirect_to')).toBe('com.vellumary.app://auth-callback');
  expect(asked[0]?.body.code_challenge_method).toBe('s256');

  await client?.auth.verifyOtp({ email: user.email, token: '123456', type: 'email' });
  expect(await hasSignedIn()).toBe(true);
  await client?.auth.stopAutoRefresh();
});
