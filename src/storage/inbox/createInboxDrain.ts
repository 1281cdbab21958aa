import { isSame } from '@/model/isSame';
import { oneAtATime } from '@/model/oneAtATime';
import { type Parsed, planInbox } from './planInbox';

export type DrainResult =
  /** The inbox could not be listed. */
  | 'unreadable'
  /** There was nothing to acknowledge. */
  | 'empty'
  /** The changes are in the notes, but not on disk yet. Their entries stay until a later drain. */
  | 'unsaved'
  | 'acked';

export type Inbox<T> = {
  /** The waiting entries. Synchronous, and may throw. */
  peek(): readonly unknown[];
  parse(body: unknown): Parsed<T>;
  /** The keys of the entries already applied. */
  applied(): readonly string[];
  apply(values: readonly T[], appliedKeys: readonly string[]): void;
  /** Saves everything so far, or fails. */
  commit(): Promise<void>;
  /** Lets the producer drop the entries. */
  ack(keys: readonly string[]): void | Promise<void>;
};

/**
 * Returns a function that applies all waiting entries. Each takes effect exactly once, even if the
 * application is stopped halfway: its key is saved together with the change, and only then may the producer
 * drop it.
 */
export const createInboxDrain = <T>(inbox: Inbox<T>): (() => Promise<DrainResult>) =>
  oneAtATime(() => drainOnce(inbox).catch(() => 'unsaved'));

async function drainOnce<T>(inbox: Inbox<T>): Promise<DrainResult> {
  let entries: readonly unknown[];
  try {
    entries = inbox.peek();
  } catch {
    return 'unreadable';
  }
  if (entries.length === 0) return 'empty';
  const remembered = inbox.applied();
  const { apply, ack, applied } = planInbox(entries, remembered, inbox.parse);
  if (apply.length > 0 || !isSame(applied, remembered)) inbox.apply(apply, applied);
  if (ack.length === 0) return 'empty';
  await inbox.commit();
  await inbox.ack(ack);
  return 'acked';
}
