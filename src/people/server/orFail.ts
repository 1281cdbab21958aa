import { plainError } from './plainError';

type Answer = { readonly data: unknown; readonly error: { readonly message: string } | null };

/** Resolves to the data of a response. Rejects with a message for the user if the server refuses or can't be reached. */
export async function orFail<A extends Answer>(asked: PromiseLike<A>): Promise<A['data']> {
  const { data, error } = await asked;
  if (error) throw new Error(plainError(error.message));
  return data;
}
