import { fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { DoneStrike } from '@/brand/strike/DoneStrike';
import { ThemeProvider } from '@/theme/ThemeProvider';

const Done = () => (
  <ThemeProvider>
    <DoneStrike done style={{}}>
      Two kilos of potatoes
    </DoneStrike>
  </ThemeProvider>
);

it('strikes each line of a done item through', async () => {
  await renderRouter({ index: Done });
  const lines = [
    { text: 'Two kilos ', x: 0, y: 0, width: 100, height: 24 },
    { text: 'of potatoes', x: 0, y: 24, width: 110, height: 24 },
  ];
  const copy = screen.getByText('Two kilos of potatoes', { includeHiddenElements: true });
  await fireEvent(copy, 'textLayout', { nativeEvent: { lines } });

  const strikes = screen.container.queryAll(({ type }) => type === 'RNSVGSvgViewAndroid');
  expect(strikes.map(({ props }) => props.width)).toEqual([96, 116]);
});
