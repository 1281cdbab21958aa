import { renderHook } from '@testing-library/react-native';
import { StrictMode } from 'react';
import { useOnUnmount } from '@/ui/timing/useOnUnmount';

it('calls the listener once when a view unmounts, and not when Strict Mode mounts it twice', async () => {
  jest.useFakeTimers();
  const leave = jest.fn();
  const { unmount } = await renderHook(() => useOnUnmount(leave), { wrapper: StrictMode });
  jest.runAllTimers();
  expect(leave).not.toHaveBeenCalled();
  await unmount();
  jest.runAllTimers();
  expect(leave).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
