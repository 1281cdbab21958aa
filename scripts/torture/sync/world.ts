import { AsyncLocalStorage } from 'node:async_hooks';

export const BEGIN = Date.UTC(2026, 2, 2, 9);

type Timer = { readonly at: number; readonly run: () => void };

/** The simulated time. `clocks` has how far the clock of the current device is off. */
export const world = { time: BEGIN };
export const clocks = new AsyncLocalStorage<{ off: number }>();
let timers = new Map<number, Timer>();
let lastTimer = 0;

/** Moves the simulated time on, and runs the timers that are due. */
export function passTime(ms: number): void {
  world.time += ms;
  for (const [id, { at, run }] of [...timers].sort(([, a], [, b]) => a.at - b.at)) {
    if (at <= world.time && timers.delete(id)) run();
  }
}

/**
 * Replaces this machine's clock, timers and random numbers with simulated ones, until the returned function is called.
 */
export function takeWorldTime(random: () => number): () => void {
  const { now } = Date;
  const { random: chance } = Math;
  const { setTimeout, clearTimeout } = globalThis;
  world.time = BEGIN;
  timers = new Map();
  Math.random = random;
  Date.now = () => Math.floor(world.time + (clocks.getStore()?.off ?? 0));
  globalThis.setTimeout = ((run: () => void, ms = 0) => {
    lastTimer += 1;
    const inContext = AsyncLocalStorage.snapshot();
    timers.set(lastTimer, { at: world.time + ms, run: () => inContext(run) });
    return lastTimer;
  }) as unknown as typeof setTimeout;
  globalThis.clearTimeout = ((id: number) => timers.delete(id)) as typeof clearTimeout;
  return () => {
    Date.now = now;
    Math.random = chance;
    Object.assign(globalThis, { setTimeout, clearTimeout });
  };
}
