// Loaded when a phone starts the application for its notifications alone, and shows nothing.
import { startPersistence } from '@/storage/persistence';
import { syncPlanned } from './syncPlanned';

export { answerNotice as onAnswer } from './answerNotice';

export async function onTimeZone(): Promise<void> {
  await startPersistence();
  await syncPlanned();
}
