import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { useNotes } from '@/state/useNotes';
import { aPage, noteData } from '@/testing/notes';

/** Presses a field, and answers the phone's dialog. Returns what the dialog opened on. */
async function choose(field: RegExp, answer: Date): Promise<Date | undefined> {
  await fireEvent.press(await screen.findByLabelText(field));
  const asked = jest.mocked(DateTimePickerAndroid.open).mock.lastCall?.[0];
  const event = { nativeEvent: { timestamp: answer.getTime(), utcOffset: 0 } };
  await act(() => asked?.onValueChange?.(event, answer));
  return asked?.value;
}

it('sets the date and times of a page with Android’s own dialogs', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    useNotes.setState({ data: noteData([], [aPage('lake', { title: 'At the lake' })]) });
    router.push('/page-date?id=lake');
  });
  await choose(/^Date, Pick a day/, new Date(2028, 1, 29, 12));
  const opened = [
    await choose(/^Starts, Add/, new Date(2000, 0, 1, 23, 15)),
    await choose(/^Ends, Add/, new Date(2000, 0, 1, 0, 5)),
  ];
  expect(opened.map((time) => [time?.getHours(), time?.getMinutes()])).toEqual([
    [9, 0],
    [1, 15],
  ]);
  await fireEvent.press(screen.getByText('Save'));
  expect(useNotes.getState().data.pages.lake?.date).toMatchObject({
    start: '2028-02-29',
    from: '23:15',
    to: '00:05',
  });
});
