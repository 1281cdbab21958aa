import { isBoolean, isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Parsed } from '@/storage/inbox/planInbox';

/** A tick made on a widget. It has the item's new state instead of toggling it, so applying it twice does no harm. */
export type WidgetToggle = { readonly id: string; readonly done: boolean };

export const parseWidgetToggle = (body: unknown): Parsed<WidgetToggle> =>
  isPlainRecord(body) && isText(body.id) && isBoolean(body.done)
    ? { value: { id: body.id, done: body.done === true } }
    : 'keep';
