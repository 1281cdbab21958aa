import { describe, expect, it } from 'vitest';
import { EMPTY_DATA } from '@/model/kinds';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { aNote, noteData } from '@/testing/notes';
import { blockTourOffer, isExistingInstall, pageTip, shouldOnboard, todayTip } from './tips';

const seen = (...tipsSeen: string[]): Settings => ({
  ...DEFAULT_SETTINGS,
  onboarded: true,
  tipsSeen,
});

describe('the introduction', () => {
  const used = noteData([aNote('note')]);
  it.each([
    ['a new user', false, EMPTY_DATA, { due: true, skipped: false }],
    ['a user with notes of an earlier version', false, used, { due: false, skipped: true }],
    ['a user who has seen it', true, EMPTY_DATA, { due: false, skipped: false }],
  ])('decides whether to appear for %s', (_, onboarded, data, { due, skipped }) => {
    const settings = { ...DEFAULT_SETTINGS, onboarded };
    expect(shouldOnboard(settings, data)).toBe(due);
    expect(isExistingInstall(settings, data)).toBe(skipped);
    expect(shouldOnboard(settings, data, true)).toBe(true);
  });
});

describe('tips', () => {
  it('wait for the introduction', () => {
    expect(todayTip({ ...seen('blocks'), onboarded: false }, 1, false)).toBeNull();
    expect(blockTourOffer(DEFAULT_SETTINGS)).toBe(false);
    expect(pageTip(DEFAULT_SETTINGS)).toBeNull();
  });

  it('come one after the other on Today', () => {
    expect(blockTourOffer(seen())).toBe(true);
    expect(todayTip(seen(), 1, false)).toBeNull();
    expect(blockTourOffer(seen('blocks'))).toBe(false);
    expect(todayTip(seen('blocks'), 1, false)).toBe('swipe');
    expect(todayTip(seen('blocks', 'swipe'), 1, false)).toBeNull();
    const formatted = { ...seen('blocks', 'swipe'), smartUsed: true };
    expect(todayTip(formatted, 1, false)).toBe('smart');
    expect(todayTip({ ...formatted, tipsSeen: ['blocks', 'swipe', 'smart'] }, 1, false)).toBeNull();
  });

  it('don’t appear while the user writes, or on an empty day', () => {
    expect(todayTip(seen('blocks'), 1, true)).toBeNull();
    expect(todayTip(seen('blocks'), 0, false)).toBeNull();
  });
});
