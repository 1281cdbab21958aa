// Signs users in with a code or a link from an e-mail.
import { createHash, createHmac, randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import type { Database } from './database.ts';
import { Refusal } from './Refusal.ts';

export type Mail = { readonly to: string; readonly code: string; readonly link: string };

type User = { readonly id: string; readonly email: string; readonly created_at: Date };

type Sent = { readonly code: string; readonly until: number };

/** A sign-in link (PKCE). It only works on the device that requested it, which has the verifier for the challenge. */
type Link = { readonly email: string; readonly challenge: string; readonly back: string };

const TOKEN_SECONDS = 3600;
const CODE_MS = 3_600_000;
/** Per address. Requesting a new code doesn't reset the count. */
const TRIES_A_MINUTE = 5;
const MINUTE_MS = 60_000;

const expired = () => new Refusal(403, 'otp_expired', 'Token has expired or is invalid');
const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

export async function createAccounts(database: Database, send: (mail: Mail) => void) {
  const secret = await keepSecret(database);
  const codes = new Map<string, Sent>();
  /** The times of recent attempts to enter a code, by address. */
  const tries = new Map<string, readonly number[]>();
  const links = new Map<string, Link>();
  /** The addresses to which used links led, by the links' keys. */
  const followed = new Map<string, string>();

  const sign = (text: string) => createHmac('sha256', secret).update(text).digest('base64url');

  function tokenFor(user: User, expires: number, session: string): string {
    const claims = {
      sub: user.id,
      email: user.email,
      role: 'authenticated',
      exp: expires,
      session,
    };
    const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
    return `${text}.${sign(text)}`;
  }

  /** The user and session of an access token. Null if there is none, or if it is invalid or expired. */
  function readToken(token: string | undefined): { sub: string; session: string } | null {
    const [head, claims = '', signature = ''] = token?.split('.') ?? [];
    const right = Buffer.from(sign(`${head}.${claims}`));
    const shown = Buffer.from(signature);
    if (right.length !== shown.length || !timingSafeEqual(right, shown)) return null;
    const read = JSON.parse(Buffer.from(claims, 'base64url').toString());
    return read.exp * 1000 > Date.now() ? read : null;
  }

  const describe = (user: User) => ({
    ...user,
    aud: 'authenticated',
    role: 'authenticated',
    app_metadata: { provider: 'email', providers: ['email'] },
    user_metadata: {},
    identities: [{ provider: 'email', id: user.id, user_id: user.id, identity_id: user.id }],
  });

  const userOf = async (id: string) =>
    (await database.query<User>('select id, email, created_at from auth.users where id = $1', [id]))
      .rows[0];

  function sessionOf(user: User, session: string) {
    const expires_at = Math.floor(Date.now() / 1000) + TOKEN_SECONDS;
    return {
      access_token: tokenFor(user, expires_at, session),
      token_type: 'bearer',
      expires_in: TOKEN_SECONDS,
      expires_at,
      refresh_token: session,
      user: describe(user),
    };
  }

  async function signIn(email: string) {
    const { rows } = await database.query<User>(
      `insert into auth.users (email, email_confirmed_at) values ($1, now())
        on conflict (email) do update set email_confirmed_at = now()
        returning id, email, created_at`,
      [email],
    );
    const session = randomBytes(24).toString('base64url');
    const user = rows[0] as User;
    await database.query('insert into stand_in.sessions values ($1, $2)', [session, user.id]);
    return sessionOf(user, session);
  }

  async function refresh(session: string) {
    const { rows } = await database.query<{ user_id: string }>(
      'select user_id from stand_in.sessions where token = $1',
      [session],
    );
    const user = rows[0] && (await userOf(rows[0].user_id));
    if (!user) throw new Refusal(400, 'refresh_token_not_found', 'Invalid Refresh Token');
    return sessionOf(user, session);
  }

  return {
    readToken,

    /** Handles requests to /auth/v1/. */
    async answer(path: string, url: URL, body: string, token: string | undefined): Promise<object> {
      const asked = body ? JSON.parse(body) : {};
      const email = String(asked.email ?? '').toLowerCase();
      switch (path) {
        case 'otp': {
          const code = String(randomInt(1_000_000)).padStart(6, '0');
          codes.set(email, { code, until: Date.now() + CODE_MS });
          const key = randomBytes(16).toString('hex');
          const back = url.searchParams.get('redirect_to') ?? url.origin;
          links.set(key, { email, challenge: asked.code_challenge ?? '', back });
          send({ to: email, code, link: `${url.origin}/auth/v1/verify?token=${key}` });
          return {};
        }
        case 'verify': {
          const now = Date.now();
          const lately = (tries.get(email) ?? []).filter((at) => at > now - MINUTE_MS);
          if (lately.length >= TRIES_A_MINUTE) {
            throw new Refusal(429, 'over_request_rate_limit', 'Request rate limit reached');
          }
          tries.set(email, [...lately, now]);
          const sent = codes.get(email);
          if (!sent || sent.until < now || sent.code !== asked.token) throw expired();
          codes.delete(email);
          tries.delete(email);
          return signIn(email);
        }
        case 'token': {
          const grant = url.searchParams.get('grant_type');
          if (grant === 'refresh_token') return refresh(asked.refresh_token);
          const link = grant === 'pkce' ? links.get(asked.auth_code) : undefined;
          const shown = createHash('sha256')
            .update(String(asked.code_verifier))
            .digest('base64url');
          if (!link || link.challenge !== shown) {
            throw new Refusal(403, 'bad_code_verifier', 'code challenge does not match');
          }
          links.delete(asked.auth_code);
          return signIn(link.email);
        }
        case 'user': {
          const claims = readToken(token);
          const user = claims && (await userOf(claims.sub));
          if (!user) throw new Refusal(403, 'user_not_found', 'User does not exist');
          return describe(user);
        }
        case 'logout': {
          const session = readToken(token)?.session;
          await database.query('delete from stand_in.sessions where token = $1', [session ?? '']);
          return {};
        }
        default:
          throw new Refusal(404, 'not_found', path);
      }
    },

    /** The address to which a link from an e-mail redirects: the application's, with a code that works once. */
    follow(key: string): string {
      const used = followed.get(key);
      if (used) return `${used}?error=access_denied&error_code=otp_expired`;
      const link = links.get(key);
      if (!link) throw expired();
      links.delete(key);
      followed.set(key, link.back);
      const code = randomBytes(16).toString('hex');
      links.set(code, link);
      return `${link.back}?code=${code}`;
    },
  };
}

/** The secret that signs tokens. It is saved, so that users stay signed in when the server restarts. */
async function keepSecret(database: Database): Promise<string> {
  const { rows } = await database.query<{ value: string }>('select value from stand_in.secret');
  if (rows[0]) return rows[0].value;
  const value = randomBytes(32).toString('hex');
  await database.query('insert into stand_in.secret values ($1)', [value]);
  return value;
}
