// Revokes the "Sign in with Apple" token of a deleted account. Needs the keys of an application from Apple's developer
// site:
// `supabase secrets set APPLE_CLIENT_ID=… APPLE_TEAM_ID=… APPLE_KEY_ID=… APPLE_PRIVATE_KEY="$(cat key.p8)"`

declare const Deno: {
  env: { get(name: string): string | undefined };
  serve(answer: (request: Request) => Promise<Response>): void;
};

const APPLE = 'https://appleid.apple.com';
const LIFE_SECONDS = 300;

function setting(name: string): string {
  const value = Deno.env.get(name);
  if (!value) throw new Error(`${name} is not set`);
  return value;
}

function base64url(bytes: Uint8Array): string {
  const text = btoa(String.fromCharCode(...bytes));
  return text.replaceAll('+', '-').replaceAll('/', '_').replace(/=+$/, '');
}

const encode = (value: object) => base64url(new TextEncoder().encode(JSON.stringify(value)));

/** A signed token that authenticates this application to Apple. */
async function clientSecret(): Promise<string> {
  const pem = setting('APPLE_PRIVATE_KEY').replace(/-----[^-]+-----|\s/g, '');
  const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const bytes = Uint8Array.from(atob(pem), (character) => character.charCodeAt(0));
  const key = await crypto.subtle.importKey('pkcs8', bytes, algorithm, false, ['sign']);
  const now = Math.floor(Date.now() / 1000);
  const head = encode({ alg: 'ES256', kid: setting('APPLE_KEY_ID') });
  const claims = encode({
    iss: setting('APPLE_TEAM_ID'),
    sub: setting('APPLE_CLIENT_ID'),
    aud: APPLE,
    iat: now,
    exp: now + LIFE_SECONDS,
  });
  const text = new TextEncoder().encode(`${head}.${claims}`);
  const signature = await crypto.subtle.sign(algorithm, key, text);
  return `${head}.${claims}.${base64url(new Uint8Array(signature))}`;
}

async function ask(path: string, fields: Record<string, string>): Promise<Response> {
  const client = { client_id: setting('APPLE_CLIENT_ID'), client_secret: await clientSecret() };
  const body = new URLSearchParams({ ...client, ...fields });
  const response = await fetch(`${APPLE}/auth/${path}`, { method: 'POST', body });
  if (!response.ok) throw new Error(`Apple answered ${response.status} to ${path}`);
  return response;
}

Deno.serve(async (request) => {
  try {
    const { authorizationCode: code } = await request.json();
    const tokens = await ask('token', { grant_type: 'authorization_code', code });
    const { refresh_token: token } = await tokens.json();
    await ask('revoke', { token, token_type_hint: 'refresh_token' });
    return Response.json({});
  } catch (error) {
    console.error(error);
    return Response.json({ error: 'Not revoked' }, { status: 502 });
  }
});
