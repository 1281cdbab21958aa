import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { TITLE_WORDS } from '@/brand/art/titleWords';
import { EmptyState } from '@/brand/EmptyState';
import { EndLine } from '@/brand/EndLine';
import { FreshPageDoodle } from '@/brand/FreshPageDoodle';
import { LogoMark } from '@/brand/LogoMark';
import { MiniSquiggle } from '@/brand/MiniSquiggle';
import { Prompt } from '@/brand/Prompt';
import { Sticker } from '@/brand/Sticker';
import { DoneStrike } from '@/brand/strike/DoneStrike';
import { StruckText } from '@/brand/strike/StruckText';
import { hasTitleMark, TitleMark } from '@/brand/TitleMark';
import { WithSquiggle } from '@/brand/WithSquiggle';
import { Wordmark } from '@/brand/Wordmark';
import { useTheme } from '@/theme/useTheme';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Figure, Group } from './figures';
import { SheetLinks } from './SheetLinks';

/** The face of the application: its name, its mark, and what it draws by hand. */
export function BrandSheet() {
  const { brand, content, colors } = useTheme();
  const words = [content.body, { color: colors.text }];
  const done = [content.body, { color: colors.doneText }];
  return (
    <GroupedScreen title={<Wordmark size={30} hop />}>
      <SheetLinks current="brand" />
      <Group title="Lettering">
        <Pieces>
          {[13, 28, 40].map((size) => (
            <Wordmark key={size} size={size} hop={size > 13} />
          ))}
          {Object.keys(TITLE_WORDS)
            .filter(hasTitleMark)
            .map((word) => (
              <TitleMark key={word} word={word} hop />
            ))}
        </Pieces>
      </Group>
      <Group title="Mark">
        {[16, 28, 72].map((size) => (
          <Figure key={size} name={`${size}`}>
            <LogoMark size={size} color={colors.text} hop={size > 16} />
          </Figure>
        ))}
      </Group>
      <Group title="Squiggles">
        <Pieces>
          <MiniSquiggle hop={false} />
          <WithSquiggle text="Start typing" style={words} />
          <WithSquiggle
            text="It goes along with the last word, however long the line before it has become"
            style={words}
          />
          <Prompt text="> begin_" style={[brand.address, { color: colors.text }]} />
          <EndLine text="That’s today so far" />
        </Pieces>
      </Group>
      <Group title="Done">
        <Pieces>
          <StruckText text="Milk" style={done} />
          <StruckText text="Two kilos of potatoes, the floury kind, and a lemon" style={done} />
          <Tickable text="Tap to tick this" />
        </Pieces>
      </Group>
      <Group title="Stickers">
        <Stickers />
      </Group>
      <Group title="Nothing yet">
        <Pieces>
          <EmptyState kind="day" title="A quiet day" line="Nothing was written on 3 May." />
          <EmptyState kind="saved" title="Nothing saved" line="Swipe a note right to keep it." />
          <EmptyState kind="search" title="No matches" line="Try another word." />
          <FreshPageDoodle dayKey="2027-01-31" />
        </Pieces>
      </Group>
    </GroupedScreen>
  );
}

const Pieces = ({ children }: { children: ReactNode }) => (
  <View style={styles.pieces}>{children}</View>
);

function Tickable({ text }: { text: string }) {
  const { content, colors } = useTheme();
  const [done, setDone] = useState(false);
  return (
    <Pressable role="checkbox" aria-checked={done} onPress={() => setDone(!done)}>
      <Text style={[content.body, { color: done ? colors.doneText : colors.text }]}>{text}</Text>
      <DoneStrike done={done} style={content.body}>
        {text}
      </DoneStrike>
    </Pressable>
  );
}

function Stickers() {
  return (
    <>
      <Figure name="blue">
        <Sticker label="SAVED" icon="bookmark" pop />
      </Figure>
      <Figure name="amber">
        <Sticker label="NAILED IT" tone="amber" tilt={-8} pop />
      </Figure>
      <Figure name="green">
        <Sticker label="DONE" tone="green" pop />
      </Figure>
      <Figure name="small">
        <Sticker small label="NOW" />
      </Figure>
      <Figure name="small, purple">
        <Sticker small label="SHARED" tone="purple" />
      </Figure>
    </>
  );
}

const styles = StyleSheet.create({
  pieces: { flex: 1, gap: 16, padding: 8 },
});
