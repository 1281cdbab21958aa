import { plainError } from './plainError';

type Answer = { readonly data: unknown; readonly error: { readonly message: string } | null };

/** What the server answered. When it refused, or wasn't there, this fails with a sentence for the user. */
export async function orFail<A extends Answer>(asked: PromiseLike<A>): Promise<A['data']> {
  const { data, error } = await asked;
  if (error) throw new Error(plainError(error.message));
  return data;
}
