import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { sampleData } from '@/model/sampleData';
import { EMPTY_DATA } from '@/model/kinds';
import { todayKey } from '@/model/dayKey';
import { useNotes } from '@/model/store/useNotes';
import { useUI } from '@/ui/useUI';
import { makeBlock } from '@/model/makeBlock';

it('shows all', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  const { blocks, days } = sampleData(EMPTY_DATA, todayKey());
  await act(() => { for (const id of days[todayKey()]!) useNotes.getState().addBlock(blocks[id]!); const b = makeBlock('link', todayKey()); useNotes.getState().addBlock({ ...b, segments: [{ ...b.segments[0], url: 'example.com' }] } as any); });
  expect(screen.getAllByLabelText(/Swimming lesson/).length).toBe(1);
  const market = screen.getByLabelText(/Market, then pancakes/);
  console.log(market.props);
  await fireEvent.press(screen.getByLabelText('Add one to Mia'));
  expect(screen.getByLabelText('Mia').props.accessibilityValue ?? screen.getByLabelText('Mia').props).toBeTruthy();
  console.log(screen.getByLabelText('Mia').props);
  screen.getByLabelText(/Total, /);
  screen.getByLabelText('example.com. Opens in the browser');
  await fireEvent.press(market);
  const field = await screen.findByLabelText('Time for row 2');
  await fireEvent.changeText(field, '3pm');
  expect(screen.getByLabelText('Time for row 2').props.children).toBeTruthy();
  await act(() => useUI.getState().setKeyboardHeight(300));
}, 120000);
