// Loaded when the phone starts the application without a screen, to handle a notification.
import { startPersistence } from '@/storage/persistence';
import { syncOutside } from '@/surfaces/syncOutside';

export { answerNotice as onAnswer } from './answerNotice';

export async function onDue(): Promise<void> {
  await startPersistence();
  await syncOutside();
}
