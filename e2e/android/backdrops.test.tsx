import { fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { View } from 'react-native';
import { Backdrop } from '@/backdrops/Backdrop';
import { THEMES } from '@/theme/catalogue/themes';
import { ThemeProvider } from '@/theme/ThemeProvider';
import { ThemeScope } from '@/theme/ThemeScope';

const LAYOUT = { nativeEvent: { layout: { width: 390, height: 764 } } };

it('renders the backdrop of every theme', async () => {
  const decorated = THEMES.filter(({ plus }) => plus);
  await renderRouter({
    index: () => (
      <ThemeProvider>
        {decorated.map((def) => (
          <ThemeScope key={def.id} def={def}>
            <View testID={def.id}>
              <Backdrop crazy h={844} />
            </View>
          </ThemeScope>
        ))}
      </ThemeProvider>
    ),
  });
  for (const { id } of decorated) {
    const [layer] = screen.getByTestId(id).children;
    if (!layer || typeof layer === 'string') throw new Error(`${id} has no backdrop.`);
    expect(layer.children).toHaveLength(0);
    await fireEvent(layer, 'layout', LAYOUT);
    // The still picture, and at least one thing that moves.
    expect(layer.children.length).toBeGreaterThan(1);
  }
});
