import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { userEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { databases } from '@/platform/database';
import { STORE_VERSION } from '@/storage/database/migrations';
import { applyPlan } from '@/storage/database/notesDatabase';
import { planWrites } from '@/storage/database/writePlan';
import { launch } from '@/storage/launch/launch';
import { aNote, noteData } from '@/testing/notes';
import { PHONE_FOLDER } from './folder';

function writeVersion(version: string): void {
  const database = new DatabaseSync(join(PHONE_FOLDER, 'ruvo.db'));
  database.prepare("UPDATE meta SET value = ? WHERE key = 'store_version'").run(version);
  database.close();
}

it('doesn’t open notes that a newer version saved, and tries again when the user asks', async () => {
  const note = aNote('a', { title: 'Plum pie', dayKey: todayKey() });
  const settings = { ...DEFAULT_SETTINGS, onboarded: true };
  const legacyStore = { get: async () => null, set: async () => {}, keys: async () => [] };
  const { db } = await launch({ databases, legacyStore });
  await applyPlan(db, planWrites(null, { data: noteData([note]), settings }));
  await db.close();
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
