import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import LiveMap from '@/editor/segments/location/LiveMap';
import { PHONE_FOLDER } from './folder';

const mockSnapshot = jest.fn();

jest.mock('react-native-maps', () => {
  const { Component, createElement } = require('react');
  const { View } = require('react-native');
  return class extends Component {
    takeSnapshot = mockSnapshot;
    render() {
      return createElement(View, { ...this.props, testID: 'map' });
    }
  };
});

const layout = (width: number) => ({ nativeEvent: { layout: { width, height: 112 } } });

async function show(width: number, dark = false) {
  await render(<LiveMap latitude={51.5} longitude={-0.12} dark={dark} />);
  const box = screen.root;
  if (box) await fireEvent(box, 'layout', layout(width));
}

it('renders a map once, and then shows a snapshot of it', async () => {
  jest.useFakeTimers();
  const taken = join(PHONE_FOLDER, 'taken.png');
  mockSnapshot.mockImplementation(async () => {
    writeFileSync(taken, 'PNG');
    return pathToFileURL(taken).href;
  });

  await show(343.4);
  await fireEvent(screen.getByTestId('map'), 'mapReady');
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  // Without a network, the map is still empty.
  expect(mockSnapshot).not.toHaveBeenCalled();
  await fireEvent(screen.getByTestId('map'), 'mapLoaded');
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(mockSnapshot).toHaveBeenCalledTimes(1);
  expect(screen.queryByTestId('map')).toBeNull();
  expect(JSON.stringify(screen.toJSON())).toContain('maps/51.50000_-0.12000_light_343.png');

  await screen.unmount();
  await show(342.8);
  expect(screen.queryByTestId('map')).toBeNull();
  await screen.unmount();
  await show(343, true);
  expect(screen.getByTestId('map')).toBeTruthy();
});
