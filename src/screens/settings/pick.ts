import { router } from 'expo-router';

export type PickRequest = {
  readonly title: string;
  readonly options: readonly string[];
  /** Only the first answer counts. */
  readonly answer: (index: number | null) => void;
};

let current: PickRequest | null = null;

/** The request that `PickScreen` shows when it opens. */
export const currentPick = (): PickRequest | null => current;

/**
 * Lets the user choose from a list on a screen of its own. Resolves to the index of the option, or
 * to null when the user leaves without choosing or another list is opened.
 *
 * Example: `const index = await pickFrom('Restore a backup', names);`
 */
export function pickFrom(title: string, options: readonly string[]): Promise<number | null> {
  current?.answer(null);
  return new Promise((resolve) => {
    const request: PickRequest = {
      title,
      options,
      answer: (index) => {
        if (current === request) current = null;
        resolve(index);
      },
    };
    current = request;
    router.push('/settings/pick');
  });
}
