import { renderHook } from '@testing-library/react-native';
import { StrictMode } from 'react';
import { useOnUnmount } from '@/ui/timing/useOnUnmount';

it('leaves once, and not when a development build mounts a view twice', async () => {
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
