import type { Page } from '@playwright/test';
import { aChecklist, aNote, aShare, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const NOW = '2026-03-02T09:00';
const shared = aShare({ mine: false, role: 'view', from: 'Ana' });

const notes = noteData([
  aNote('mine', { title: 'Shopping', segments: [aChecklist('m', ['Tea'])] }),
  aNote('hers', {
    title: 'Shopping',
    shared,
    segments: [aChecklist('h', ['Rice'])],
  }),
]);

/** Simulates the browser's speech recognition. `beginToSay` sets the words that it recognises. */
async function giveEars(page: Page, allowed = true): Promise<void> {
  await page.context().addInitScript((mayListen) => {
    navigator.mediaDevices.getUserMedia = async () => {
      if (!mayListen) throw new DOMException('No', 'NotAllowedError');
      return new MediaStream();
    };
    class SpeechRecognition {
      static available = async ({ processLocally }: { processLocally: boolean }) =>
        processLocally ? 'available' : 'unavailable';
      onresult?: (event: unknown) => void;
      onend?: () => void;
      start() {
        const transcript = localStorage.getItem('said');
        setTimeout(() => this.onresult?.({ results: [[{ transcript }]] }));
      }
      stop() {
        this.onend?.();
      }
      abort() {}
    }
    Object.assign(window, { SpeechRecognition });
  }, allowed);
  await page.reload();
}

/** Begins to speak, without the tap that ends it. */
async function beginToSay(page: Page, words: string): Promise<void> {
  await page.evaluate((said) => localStorage.setItem('said', said), words);
  await page.getByRole('button', { name: 'Speak' }).click();
  await expect(page.getByRole('button', { name: 'Listening. Tap to add the words' })).toBeVisible();
}

async function say(page: Page, words: string): Promise<void> {
  await beginToSay(page, words);
  await page.getByRole('button', { name: 'Listening. Tap to add the words' }).click();
}

const newNote = (page: Page) => page.getByRole('button', { name: 'Add block' }).last().click();

test('asking for a packing list by voice turns an empty note into a checklist', async ({
  open,
}) => {
  const page = await open({ now: NOW });
  await giveEars(page);
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await say(page, 'Make a packing list with tent, stove and map.');
  const items = page.getByRole('textbox', { name: /^Checklist item/ });
  await expect(items).toHaveText(['tent', 'stove', 'map']);
  await expect(items.last()).toBeFocused();
  await say(page, 'of the lake');
  await expect(items.last()).toHaveText('map of the lake');
  await page.keyboard.type('!');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('checkbox', { name: 'map of the lake!' })).toBeVisible();
  await expect(page.getByText('Packing', { exact: true })).toBeVisible();
});

test('spoken items are added to a list of the day, but never to one that the user may only read', async ({
  open,
}) => {
  const page = await open({ now: NOW, notes });
  await giveEars(page);
  await newNote(page);
  await say(page, 'add milk to my shopping list');
  await expect(page.getByText('Added to Shopping').first()).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'milk' })).toHaveCount(1);
  await expect(page.getByRole('textbox', { name: 'Note text' })).toHaveText('');
});

test('if the user refuses the microphone, the application says so, and the caret stays in its place', async ({
  open,
}) => {
  const page = await open({ now: NOW });
  await giveEars(page, false);
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Tea');
  await page.keyboard.press('ArrowLeft');
  await page.getByRole('button', { name: 'Speak' }).click();
  await expect(page.getByText('Microphone is off')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  const field = page.getByRole('textbox', { name: 'Note text' });
  await expect(field).toBeFocused();
  await page.keyboard.type('-');
  await expect(field).toHaveText('Te-a');
});

test('leaving the note adds the words that were spoken', async ({ open }) => {
  const page = await open({ now: NOW, notes });
  await giveEars(page);
  await newNote(page);
  await beginToSay(page, 'call the bank');
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await expect(page.getByText('Call the bank')).toBeVisible();

  await newNote(page);
  await beginToSay(page, 'water the plants');
  // The first closes the block picker.
  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  await expect(page.getByText('Water the plants')).toBeVisible();

  await newNote(page);
  await beginToSay(page, 'buy bread');
  await page.getByText('Call the bank').click();
  await expect(page.getByText('Buy bread')).toBeVisible();

  await newNote(page);
  await beginToSay(page, 'feed the cat');
  await page.reload();
  await expect(page.getByText('Feed the cat')).toBeVisible();
});
