import { expect, it, vi } from 'vitest';
import { useUI } from '@/state/useUI';
import { whileIdle } from './whileIdle';

vi.mock('@/platform/appState', () => ({
  currentAppState: () => 'active',
  onAppState: () => () => {},
}));

it('runs while nobody writes, also when what runs changes the screen itself', () => {
  const told: string[] = [];
  const tell = (what: string) => {
    told.push(what);
    useUI.setState({ dvd: !useUI.getState().dvd });
  };
  const end = whileIdle(() => {
    tell('start');
    return () => tell('stop');
  });
  useUI.setState({ editing: { blockId: 'a', dayKey: '2027-01-31' } });
  useUI.setState({ editing: null });
  end();
  expect(told).toEqual(['start', 'stop', 'start', 'stop']);
});
