import { createPublicKey, generateKeyPairSync, verify } from 'node:crypto';
import { expect, it, vi } from 'vitest';

it('revokes the user’s sign-in with Apple', async () => {
  const { privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const settings: Record<string, string> = {
    APPLE_CLIENT_ID: 'com.example.notes',
    APPLE_TEAM_ID: 'TEAM',
    APPLE_KEY_ID: 'KEY',
    APPLE_PRIVATE_KEY: privateKey.export({ type: 'pkcs8', format: 'pem' }).toString(),
  };
  let answer: (request: Request) => Promise<Response> = async () => new Response();
  const env = { get: (name: string) => settings[name] };
  const serve = (given: typeof answer) => {
    answer = given;
  };
  vi.stubGlobal('Deno', { env, serve });
  const asked: { url: string; fields: Record<string, string> }[] = [];
  vi.stubGlobal('fetch', async (url: string, { body }: { body: URLSearchParams }) => {
    asked.push({ url, fields: Object.fromEntries(body) });
    return Response.json(url.endsWith('/token') ? { refresh_token: 'theirs' } : {});
  });

  await import('./supabase/functions/revoke-apple/index');
  const ask = (body: string) =>
    answer(new Request('https://example.com', { method: 'POST', body }));
  expect((await ask('{"authorizationCode":"once"}')).status).toBe(200);
  expect(asked).toMatchObject([
    { url: 'https://appleid.apple.com/auth/token', fields: { code: 'once' } },
    { url: 'https://appleid.apple.com/auth/revoke', fields: { token: 'theirs' } },
  ]);
  const [head, claims, signature] = (asked[0]?.fields.client_secret ?? '').split('.');
  const key = { key: createPublicKey(privateKey), dsaEncoding: 'ieee-p1363' } as const;
  const signed = Buffer.from(`${head}.${claims}`);
  expect(verify('sha256', signed, key, Buffer.from(signature ?? '', 'base64url'))).toBe(true);
  vi.spyOn(console, 'error').mockReturnValue();
  expect((await ask('nonsense')).status).toBe(502);
});
