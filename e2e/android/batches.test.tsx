import { act, renderHook } from '@testing-library/react-native';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useBatches } from '@/ui/scroll/useBatches';

jest.mock('expo-router', () => ({ useNavigation: () => ({ isFocused: () => true }) }));

const atEnd = {
  nativeEvent: {
    contentOffset: { x: 0, y: 2000 },
    layoutMeasurement: { width: 400, height: 800 },
    contentSize: { width: 400, height: 2800 },
  },
} as NativeSyntheticEvent<NativeScrollEvent>;

it('a scroll handler from an earlier render never shortens the list', async () => {
  const { result } = await renderHook(() => useBatches(100, 5, 12));
  const { onScroll } = result.current;
  await act(async () => onScroll(atEnd));
  await act(async () => result.current.onScroll(atEnd));
  expect(result.current.limit).toBe(29);
  await act(async () => onScroll(atEnd));
  expect(result.current.limit).toBe(41);
});
