import { expect, it } from 'vitest';
import type { ShareInfo } from '@/model/records';
import { aShare } from '@/testing/notes';
import { shareLabel } from './shareLook';

const info = aShare();

it.each<[Partial<ShareInfo>, string]>([
  [{ with: ['ann@example.org', 'Bo Lee', 'cy'] }, 'SHARED WITH ANN +2'],
  [{ with: [' ', 'Bo Lee'] }, 'SHARED WITH BO +1'],
  [{ with: [] }, 'SHARED'],
  [{ mine: false, from: 'jo.smith@example.org' }, 'FROM JO'],
  [{ mine: false, from: '  ' }, 'FROM A FRIEND'],
])('labels %j with its members', (fields, label) => {
  expect(shareLabel({ ...info, ...fields })).toBe(label);
});
