// Loaded when a phone starts the application for its notifications alone, and shows nothing.
import { startPersistence } from '@/storage/persistence';
import { syncOutside } from '@/surfaces/syncOutside';

export { answerNotice as onAnswer } from './answerNotice';

export async function onTimeZone(): Promise<void> {
  await startPersistence();
  await syncOutside();
}
