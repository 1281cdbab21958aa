import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, expect, it } from 'vitest';
import { WebSocket } from 'ws';
import { startBackend } from './startBackend';

let code = '';
const backend = await startBackend({
  onMail: (mail) => {
    code = mail.code;
  },
});
const server = createServer(backend.handle);
server.on('upgrade', backend.connect);
await once(server.listen(0, '127.0.0.1'), 'listening');
const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
afterAll(async () => {
  server.close();
  server.closeAllConnections();
  await backend.stop();
});

const post = async (path: string, body: object, headers = {}) =>
  (await fetch(address + path, { method: 'POST', body: JSON.stringify(body), headers })).status;

/** Connects, sends messages, and waits until the server closes the connection. Resolves to whether it was accepted. */
async function say(messages: readonly (string | Buffer)[], origin?: string): Promise<boolean> {
  const socket = new WebSocket(`${address}/realtime/v1/websocket`, { origin });
  let isOpen = false;
  socket.on('open', () => {
    isOpen = true;
    for (const message of messages) socket.send(message);
  });
  socket.on('error', () => {});
  await new Promise((resolve) => socket.on('close', resolve));
  return isOpen;
}

it.each([
  ['a word', 'hello'],
  ['nothing', 'null'],
  ['numbers', '[1,2,3,4,5]'],
  ['no topic', '["1","1",null,"phx_join",{}]'],
  ['no bytes', Buffer.from([])],
  ['lengths beyond its end', Buffer.from([3, 255, 255, 255, 255, 0, 0])],
  ['more than the maximum size', 'x'.repeat(6_000_000)],
])('keeps running after a WebSocket message with %s', async (_, message) => {
  expect(await say([message])).toBe(true);
  expect(await post('/auth/v1/otp', { email: 'a@example.com' })).toBe(200);
});

it('refuses requests from other web pages', async () => {
  const otp = { email: 'b@example.com' };
  expect(await post('/auth/v1/otp', otp, { Origin: address })).toBe(200);
  for (const origin of ['https://evil.example', 'http://127.0.0.1:1', 'null']) {
    expect(await post('/auth/v1/otp', otp, { Origin: origin })).toBe(403);
    expect(await say([], origin)).toBe(false);
  }
});

it('a new sign-in code doesn’t reset the number of attempts', async () => {
  const email = 'c@example.com';
  const verify = (token: string) => post('/auth/v1/verify', { email, token });
  for (let tries = 0; tries < 5; tries += 1) {
    await post('/auth/v1/otp', { email });
    expect(await verify('wrong')).toBe(403);
  }
  await post('/auth/v1/otp', { email });
  expect(await verify(code)).toBe(429);
});
