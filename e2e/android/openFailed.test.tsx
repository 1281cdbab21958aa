import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { userEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { todayKey } from '@/model/time/dayKey';
import { STORE_VERSION } from '@/storage/database/migrations';
import { aNote, noteData } from '@/testing/notes';
import { saveOnDisk } from './disk';
import { PHONE_FOLDER } from './folder';

function writeVersion(version: string): void {
  const database = new DatabaseSync(join(PHONE_FOLDER, 'ruvo.db'));
  database.prepare("UPDATE meta SET value = ? WHERE key = 'store_version'").run(version);
  database.close();
}

it('doesn’t open notes that a newer version saved, and tries again when the user asks', async () => {
  const note = aNote('a', { title: 'Plum pie', dayKey: todayKey() });
  await saveOnDisk(noteData([note]), { onboarded: true });
  writeVersion('99');

  await renderRouter('./src/app');
  await screen.findByRole('heading', { name: 'These notes were saved by a newer Vellumary' });
  const user = userEvent.setup();
  await user.press(screen.getByRole('button', { name: 'Try Again' }));
  const again = await screen.findByRole('button', { name: 'Try Again' });
  expect(screen.queryByTestId('application')).toBeNull();

  writeVersion(String(STORE_VERSION));
  await user.press(again);
  expect(await screen.findByText('Plum pie')).toBeTruthy();
});
