import { followPublicly, type Request } from './followPublicly';

/** Long enough for the `head` of a page, which is all that is needed. */
const LONGEST_PAGE = 200_000;

/** The beginning of a public page's HTML. */
export async function readPublicPage(address: string, request: Request): Promise<string | null> {
  const response = await followPublicly(address, request);
  return response && readBeginning(response);
}

async function readBeginning({ ok, headers, body }: Response): Promise<string | null> {
  const isPage = headers.get('content-type')?.includes('html');
  const reader = body?.getReader();
  if (!ok || !isPage || !reader) {
    await reader?.cancel();
    return null;
  }
  const decoder = new TextDecoder();
  let text = '';
  while (text.length < LONGEST_PAGE) {
    const { done, value } = await reader.read();
    if (done) return text;
    text += decoder.decode(value, { stream: true });
  }
  await reader.cancel();
  return text.slice(0, LONGEST_PAGE);
}
