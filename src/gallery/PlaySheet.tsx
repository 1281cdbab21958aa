import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { GAME } from '@/game/gameFile';
import { EVENTS } from '@/model/game/events';
import { PETS } from '@/model/game/pets';
import { GEM_IDS } from '@/model/play/gems';
import { setOff, useEffects } from '@/play/effects/effects';
import { PLAY } from '@/play/playFile';
import { useTheme } from '@/theme/useTheme';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { Figure, Group } from './figures';
import { SheetLinks } from './SheetLinks';

const EFFECTS = ['fireworks', 'confetti', 'emojiRain', 'chaos', 'squiggleRun', 'coin'] as const;
const GEODES = ['cluster', 'roll', 'weakspot'] as const;
const TIERS = ['ember', 'fire', 'blue', 'rainbow'] as const;

/** The drawings of Crazy Style, and buttons for effects that otherwise come only now and then. */
export function PlaySheet() {
  const { dark } = useTheme();
  const router = useRouter();
  const play = PLAY.use(true);
  const game = GAME.use(true);
  return (
    <GroupedScreen title="Play">
      <SheetLinks current="play" />
      {play && (
        <>
          <Group title="Gems">
            {GEM_IDS.map((gem) => (
              <Figure key={gem} name={gem}>
                <play.CutGem gem={gem} size={96} />
              </Figure>
            ))}
          </Group>
          <Group title="Beside the name">
            {[0, 1, 7, 15].map((n) => (
              <Figure key={n} name={`${n} ticks`}>
                <play.JarArt n={n} dark={dark} />
              </Figure>
            ))}
            {TIERS.map((tier) => (
              <Figure key={tier} name={tier}>
                <play.FlameArt tier={tier} />
              </Figure>
            ))}
          </Group>
        </>
      )}
      {game && (
        <Group title="Sir Vuvazeruvud">
          {Object.keys(game.HATS).map((hat, index) => (
            <Figure key={hat} name={hat}>
              <View style={{ paddingTop: 36 }}>
                <game.SirWiggleton
                  game={{ worn: { hat }, pet: PETS[index % PETS.length]?.id ?? null }}
                  skill={PETS[index % PETS.length]?.skill ?? null}
                  size={0.7}
                />
              </View>
            </Figure>
          ))}
        </Group>
      )}
      <Section title="Below Today’s notes">
        <Row label="Cards and games" onPress={() => router.push('/settings/crazy-widgets')} />
        {EVENTS.map(({ id }) => (
          <Row
            key={id}
            label={`Where the hero works next: ${id}`}
            onPress={() => {
              useEffects.setState({ eventTest: { id } });
              router.push('/settings/crazy-widgets');
            }}
          />
        ))}
        {GEODES.map((kind) => (
          <Row
            key={kind}
            label={`Geode: ${kind}`}
            onPress={() => {
              useEffects.setState({ geodeTest: { kind } });
              router.push('/settings/crazy-widgets');
            }}
          />
        ))}
      </Section>
      <Section title="Seen for a moment">
        {EFFECTS.map((name) => (
          <Row key={name} label={`Set off ${name}`} onPress={() => setOff(name)} />
        ))}
        {GEM_IDS.map((gem) => (
          <Row
            key={gem}
            label={`Celebrate ${gem}`}
            onPress={() => useEffects.setState({ gemCeremony: gem })}
          />
        ))}
        <Row
          label="Count down"
          onPress={() => useEffects.setState({ midnightTest: Date.now() + 10_400 })}
        />
      </Section>
    </GroupedScreen>
  );
}
