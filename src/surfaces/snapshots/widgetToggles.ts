import { isBoolean, isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Parsed } from '@/storage/inbox/planInbox';

/** A tick made outside the application. It says how the item shall be, so it may come twice. */
export type WidgetToggle = { readonly id: string; readonly done: boolean };

export const parseWidgetToggle = (body: unknown): Parsed<WidgetToggle> =>
  isPlainRecord(body) && isText(body.id) && isBoolean(body.done)
    ? { value: { id: body.id, done: body.done === true } }
    : 'keep';
