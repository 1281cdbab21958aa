import { renderHook } from '@testing-library/react-native';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';

let mockRoutes: { name: string }[] = [];
const mockSteps: string[] = [];
jest.mock('expo-router', () => ({
  useNavigation: () => ({ getState: () => ({ routes: mockRoutes }) }),
  useRouter: () => ({
    back: () => {
      mockRoutes.pop();
      mockSteps.push('back');
    },
  }),
}));

it.each([
  ['none is open', ['(tabs)'], [[0, 'after']]],
  [
    'two are open',
    ['(tabs)', 'page-options', 'page-date'],
    [
      [0, 'back'],
      [450, 'back back'],
      [450, 'back back after'],
    ],
  ],
  [
    'one of two closes by itself',
    ['(tabs)', 'page-options', 'page-date'],
    [
      [0, 'back'],
      [100, 'back', () => mockRoutes.pop()],
      [350, 'back after'],
    ],
  ],
] as const)('closes the sheets one by one and then goes on, when %s', async (_, names, moments) => {
  jest.useFakeTimers();
  mockSteps.length = 0;
  mockRoutes = names.map((name) => ({ name }));
  const { result } = await renderHook(useCloseSheets);
  result.current(() => mockSteps.push('after'));
  for (const [wait, steps, happens] of moments) {
    jest.advanceTimersByTime(wait);
    expect(mockSteps.join(' ')).toBe(steps);
    happens?.();
  }
  jest.useRealTimers();
});
