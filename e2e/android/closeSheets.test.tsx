import { renderHook } from '@testing-library/react-native';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';

let mockRoutes: { name: string }[] = [];
const mockSteps: string[] = [];
jest.mock('expo-router', () => ({
  useNavigation: () => ({
    getState: () => ({ routes: mockRoutes }),
    goBack: () => mockSteps.push('back'),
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
] as const)('closes the sheets one by one and then goes on, when %s', async (_, names, moments) => {
  jest.useFakeTimers();
  mockSteps.length = 0;
  mockRoutes = names.map((name) => ({ name }));
  const { result } = await renderHook(useCloseSheets);
  result.current(() => mockSteps.push('after'));
  for (const [wait, steps] of moments) {
    jest.advanceTimersByTime(wait);
    expect(mockSteps.join(' ')).toBe(steps);
  }
  jest.useRealTimers();
});
