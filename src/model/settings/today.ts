import { HANDLED_MAX } from '@/model/notes/looseEnds';
import { flag, maybe, maybeDay, text, texts } from './fields';
import { deviceOnly, preference, synced, unite } from './setting';

export const todaySettings = {
  looseEndsHandled: synced(texts(), (ours, theirs) => unite(ours, theirs).slice(-HANDLED_MAX)),
  windDown: preference(flag(false)),
  windDownTime: preference(text('21:00')),
  windDownDismissed: deviceOnly(maybeDay()),
  weeklyRecap: preference(flag(true)),
  recapClosed: deviceOnly(maybe(text())),
};
