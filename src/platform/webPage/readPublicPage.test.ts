import { describe, expect, it } from 'vitest';
import { readPublicPage } from './readPublicPage';

const page = (html: string, type = 'text/html; charset=utf-8', status = 200) =>
  new Response(html, { status, headers: { 'content-type': type } });
const redirect = (location: string) => new Response(null, { status: 302, headers: { location } });

/** Reads a page from fake servers, and returns which addresses were requested. */
async function read(address: string, internet: Record<string, Response>) {
  const asked: string[] = [];
  const html = await readPublicPage(address, async (url) => {
    asked.push(url);
    return internet[url] ?? page('', undefined, 404);
  });
  return { html, asked };
}

describe('reading a public page', () => {
  it('follows redirects, and only uses HTTPS', async () => {
    const { html, asked } = await read('http://example.com/', {
      'https://example.com/': redirect('http://example.com/start'),
      'https://example.com/start': page('<title>Hello</title>'),
    });
    expect(html).toBe('<title>Hello</title>');
    expect(asked).toEqual(['https://example.com/', 'https://example.com/start']);
  });

  it.each(['http://192.168.0.1/reboot', 'http://localhost:8080/', 'file:///etc/hosts'])(
    'never sends a request to %s, even after a redirect',
    async (secret) => {
      const internet = { 'https://example.com/': redirect(secret), [secret]: page('secret') };
      expect(await read(secret, internet)).toEqual({ html: null, asked: [] });
      expect(await read('https://example.com/', internet)).toEqual({
        html: null,
        asked: ['https://example.com/'],
      });
    },
  );

  it('stops at a redirect loop', async () => {
    const circle = 'https://example.com/';
    const { html, asked } = await read(circle, { [circle]: redirect(circle) });
    expect(html).toBeNull();
    expect(asked.length).toBeLessThan(10);
  });

  it('ignores other files and error pages', async () => {
    const address = 'https://example.com/';
    for (const other of [page('%PDF', 'application/pdf'), page('Gone', 'text/html', 410)]) {
      expect((await read(address, { [address]: other })).html).toBeNull();
    }
  });

  it('stops reading an endless page', async () => {
    const chunk = new TextEncoder().encode('é'.repeat(1000));
    let sent = 0;
    const endless = new ReadableStream({
      pull: (stream) => {
        sent += 1;
        // Split within a character, as can happen in a network.
        stream.enqueue(sent === 1 ? chunk.slice(0, 1) : sent === 2 ? chunk.slice(1) : chunk);
      },
    });
    const response = new Response(endless, { headers: { 'content-type': 'text/html' } });
    const { html } = await read('https://example.com/', { 'https://example.com/': response });
    expect(html).toBe('é'.repeat(200_000));
    expect(sent).toBeLessThan(300);
  });
});
