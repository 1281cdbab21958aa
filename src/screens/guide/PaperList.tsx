import { View } from 'react-native';
import Svg, { Rect, Text } from 'react-native-svg';

const WORDS = ['hot dogs', 'buns', 'dog food'];

/** A drawing of a handwritten list on paper. */
export function PaperList() {
  return (
    <View style={{ alignItems: 'center' }}>
      <Svg width={150} height={130} viewBox="0 0 150 130">
        <Rect x={22} y={14} width={112} height={108} fill="#0F1115" opacity={0.08} rotation={-4} />
        <Rect x={18} y={10} width={112} height={108} fill="#FFFBEB" rotation={-4} />
        {WORDS.map((word, index) => (
          <Text
            key={word}
            x={32}
            y={46 + index * 28}
            rotation={-4}
            fontSize={17}
            fontStyle="italic"
            fill="#1E3A8A"
          >
            {word}
          </Text>
        ))}
      </Svg>
    </View>
  );
}
