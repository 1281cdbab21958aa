import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { type Backend, startBackend } from '../../backend/standIn/startBackend.ts';

export type Sharing = NonNullable<Parameters<typeof startBackend>[0]>;

const IS_SHARING = /^\/(rest|auth|realtime)\/v1\//;

/** What is served answers for sharing, too. It starts with the first request: few ever share. */
export function bringSharing(server: Server, sharing: () => Sharing) {
  let started: Promise<Backend> | undefined;
  const backend = () => {
    started ??= startBackend(sharing());
    return started;
  };

  server.on('upgrade', async (request, socket, head) => {
    try {
      (await backend()).connect(request, socket, head);
    } catch {
      socket.destroy();
    }
  });

  return {
    /** Whether the request is about sharing. It is answered then. */
    take(request: IncomingMessage, response: ServerResponse): boolean {
      if (!IS_SHARING.test(request.url ?? '')) return false;
      backend()
        .then(({ handle }) => handle(request, response))
        .catch((error) => {
          started = undefined;
          console.error('Sharing doesn’t work:', error);
          response.writeHead(503).end();
        });
      return true;
    },
    stop: async () => (await started)?.stop(),
  };
}
