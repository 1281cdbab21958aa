import { describe, expect, it } from 'vitest';
import type { LineGroup } from '@/platform/reader/types';
import { applyModelGroups, validGroups } from './modelGroups';
import type { ImportProposal } from './proposal';

const group = (title: string, ...lines: number[]): LineGroup => ({ title, lines });

describe('an answer of the phone’s language model', () => {
  it.each([
    ['leaves a line out', [group('One', 0), group('Two', 1, 2)]],
    ['is a single group', [group('All', 0, 1, 2, 3)]],
    ['names a line twice', [group('One', 0, 1), group('Two', 1, 2, 3)]],
    ['names a line that isn’t there', [group('One', 0, 1, 4), group('Two', 2, 3)]],
    ['names half a line', [group('One', 0, 1.5), group('Two', 1, 2, 3)]],
    ['has an empty group', [group('One', 0, 1, 2, 3), group('Two')]],
    ['has a wordy title', [group('One of the many titles here', 0, 1), group('Two', 2, 3)]],
    ['has a title of two lines', [group('One\nmore', 0, 1), group('Two', 2, 3)]],
  ])('is ignored when it %s', (_why, groups) => {
    expect(validGroups(groups, 4)).toBeNull();
  });

  it('sorts the loose lines into notes, in the order of the document', () => {
    const proposal: ImportProposal = {
      kind: 'blank',
      title: '',
      subtitle: '',
      source: { type: 'text', name: 'a.txt' },
      sections: [],
      leftover: ['Ring **the band**.', 'The gate squeaks.', 'Pay the band.', 'Paint the gate.'],
    };
    const groups = [group('the  gate', 3, 1), group('music notes.', 2, 0)];
    const { sections, leftover } = applyModelGroups(proposal, groups);
    expect(leftover).toEqual([]);
    expect(sections.map(({ title, preview }) => [title, preview])).toEqual([
      ['Music notes', 'Ring the band. · Pay the band.'],
      ['The gate', 'The gate squeaks. · Paint the gate.'],
    ]);
    expect(applyModelGroups(proposal, groups.slice(1))).toBe(proposal);
  });
});
