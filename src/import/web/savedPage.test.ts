import { expect, it } from 'vitest';
import { savedPage } from './savedPage';

const ARCHIVE = `From: <Saved by Blink>
Snapshot-Content-Location: https://cake.example/lemon
Subject: =?utf-8?Q?Caf=C3=A9=20cake?=
MIME-Version: 1.0
Content-Type: multipart/related;
	type="text/html";
	boundary="----MultipartBoundary--uVJU----"


------MultipartBoundary--uVJU----
Content-Type: text/css
Content-Transfer-Encoding: quoted-printable

h1 { color: red; }
------MultipartBoundary--uVJU----
Content-Type: text/html
Content-ID: <frame-BD18@mhtml.blink>
Content-Transfer-Encoding: quoted-printable

<!DOCTYPE html><html><body><h1 class=3D"big">Caf=
=C3=A9 cake</h1></body></html>
------MultipartBoundary--uVJU------
`;

it.each([
  ['LF', '\n'],
  ['CRLF', '\r\n'],
])('reads the page in an MHTML archive with %s line breaks', (_, end) => {
  const page = savedPage(ARCHIVE.replaceAll('\n', end));
  expect(page?.html.trim()).toBe(
    '<!DOCTYPE html><html><body><h1 class="big">Café cake</h1></body></html>',
  );
  expect(page?.url).toBe('https://cake.example/lemon');
});

it('recognises a saved HTML page, and no other text', () => {
  const html = '<!DOCTYPE html>\n<!-- saved from url=(0021)https://cake.example/ -->\n<p>Cake</p>';
  expect(savedPage(html)).toEqual({ html, url: 'https://cake.example/' });
  expect(savedPage('<html><p>Cake</p>')).toEqual({ html: '<html><p>Cake</p>' });
  const strict =
    '<?xml version="1.0" encoding="UTF-8"?>\n<!DOCTYPE html PUBLIC "-//W3C//DTD"><p>Cake</p>';
  expect(savedPage(strict)).toEqual({ html: strict });
  const exported = '<div><b>Cake</b></div>';
  expect(savedPage(exported, 'Cake.HTML')).toEqual({ html: exported });
  expect(savedPage(exported, 'cake.txt')).toBeNull();
  expect(savedPage('Subject: cake\n\n<html> is what pages begin with')).toBeNull();
  expect(savedPage('')).toBeNull();
});
