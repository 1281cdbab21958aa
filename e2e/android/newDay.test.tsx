import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { own } from '@/model/own';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { goTo, holdAppState } from './comeAndGo';

const textsOn = (dayKey: string) => {
  const { blocks, days } = useNotes.getState().data;
  return (own(days, dayKey) ?? []).map((id) => JSON.stringify(own(blocks, id)?.segments));
};

it('saves the first text of each day on that day, whatever the user left open the day before', async () => {
  holdAppState();
  await renderRouter('./src/app');
  const evening = todayKey();
  for (const words of ['', 'Sleep early', 'Call the bank']) {
    // It opens by itself.
    const field = await screen.findByLabelText('Note text');
    expect(field.props.value ?? '').toBe('');
    if (words) await fireEvent.changeText(field, words);
    expect(textsOn(todayKey())).toEqual([expect.stringContaining(`"${words}"`)]);
    await goTo('background');
    // No timer runs meanwhile.
    jest.setSystemTime(new Date().setHours(24 + 7, 30));
    await goTo('active');
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
  expect(textsOn(evening)).toEqual([]);
});
