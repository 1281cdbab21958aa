import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLLECTION_LOG, logCount } from '@/model/game/collectionLog';
import type { GameSave } from '@/model/game/gameSave';
import { gearById, wear } from '@/model/game/gear';
import { itemInfo } from '@/model/game/items';
import { callPet, PETS } from '@/model/game/pets';
import { own } from '@/model/own';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { Thing } from '../art/Thing';
import { SirWiggleton } from '../hero/SirWiggleton';
import { GameText } from '../kit/GameText';
import { Segments } from '../kit/Segments';
import { currentSave, save } from '../kit/saved';
import { SKIN, ui } from '../kit/skin';
import { Tile } from './Tile';

type Tab = 'wardrobe' | 'bag' | 'pets' | 'log';
type PanelProps = { game: GameSave };

/** The hero's house: his wardrobe, his bag, his pets, and the log of all he has found. */
export function House({ game }: PanelProps) {
  const [tab, setTab] = useState<Tab>('wardrobe');
  const { found, total } = logCount(game);
  const Panel = PANELS[tab];
  return (
    <>
      <Segments
        value={tab}
        options={[
          { id: 'wardrobe', label: 'Wardrobe' },
          { id: 'bag', label: 'Bag' },
          { id: 'pets', label: 'Pets' },
          { id: 'log', label: `Log ${found}/${total}` },
        ]}
        onChange={setTab}
      />
      {(tab === 'wardrobe' || tab === 'pets') && (
        <View style={styles.mirror}>
          <SirWiggleton game={game} skill={null} size={0.8} />
        </View>
      )}
      <Panel game={game} />
    </>
  );
}

const Grid = ({ children }: { children: ReactNode }) => (
  <RovingGroup style={styles.grid}>{children}</RovingGroup>
);

function Wardrobe({ game }: PanelProps) {
  const gear = game.owned.flatMap((id) => gearById(id) ?? []);
  if (gear.length === 0)
    return <Nothing yet="Nothing yet. The forge makes gear, the shop sells hats" />;
  return (
    <Grid>
      {gear.map(({ id, name, slot }) => {
        const isWorn = own(game.worn, slot) === id;
        return (
          <Tile
            key={id}
            name={name}
            label={isWorn ? `${name}, wearing` : name}
            selected={isWorn}
            onPress={() => save(wear(currentSave(), id))}
          >
            <Thing id={id} size={46} />
          </Tile>
        );
      })}
    </Grid>
  );
}

function Bag({ game }: PanelProps) {
  const items = Object.entries(game.bank).filter(([, n]) => n > 0);
  if (items.length === 0) return <Nothing yet="Empty. Go chop something" />;
  return (
    <Grid>
      {items.map(([id, n]) => {
        const { name } = itemInfo(id);
        return (
          <View key={id} accessible role="img" aria-label={`${name}, ${n}`} style={styles.item}>
            <Thing id={id} size={32} />
            <GameText style={ui.strong}>{n}</GameText>
          </View>
        );
      })}
    </Grid>
  );
}

function Pets({ game }: PanelProps) {
  return (
    <Grid>
      {PETS.map(({ id, name, skill, about }) => {
        const isFound = game.pets.includes(id);
        const follows = game.pet === id;
        return (
          <Tile
            key={id}
            name={isFound ? name : `From ${skill}`}
            label={
              isFound
                ? `${name}. ${about}${follows ? ', following you' : ''}`
                : `A pet not found yet, from ${skill}`
            }
            selected={follows}
            disabled={!isFound}
            onPress={() => save(callPet(currentSave(), id))}
          >
            {isFound ? <Thing id={id} size={40} /> : <GameText style={styles.emoji}>❔</GameText>}
          </Tile>
        );
      })}
    </Grid>
  );
}

function Log({ game }: PanelProps) {
  return COLLECTION_LOG.map(({ title, entries }) => {
    const isFound = ({ key }: { key: string }) => game.found.includes(key);
    return (
      <View key={title} style={ui.list}>
        <GameText style={[ui.strong, { marginTop: 8 }]}>
          {`${title.toUpperCase()} · ${entries.filter(isFound).length}/${entries.length}`}
        </GameText>
        <View style={styles.log}>
          {entries.map((entry) => (
            <View
              key={entry.key}
              accessible
              role="img"
              aria-label={isFound(entry) ? entry.name : 'Not found yet'}
              style={[styles.entry, !isFound(entry) && { opacity: 0.35 }]}
            >
              {isFound(entry) ? (
                <Thing id={entry.key.slice(entry.key.indexOf(':') + 1)} size={26} />
              ) : (
                <GameText>?</GameText>
              )}
            </View>
          ))}
        </View>
      </View>
    );
  });
}

const PANELS = { wardrobe: Wardrobe, bag: Bag, pets: Pets, log: Log } as const;

const Nothing = ({ yet }: { yet: string }) => (
  <GameText style={[ui.dim, styles.nothing]}>{yet}</GameText>
);

const styles = StyleSheet.create({
  mirror: { height: 138, alignItems: 'center', justifyContent: 'flex-end' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, paddingTop: 8 },
  log: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  item: {
    width: 46,
    alignItems: 'center',
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: SKIN.soft,
  },
  emoji: { fontSize: 20, lineHeight: 28 },
  entry: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: SKIN.soft,
  },
  nothing: { marginTop: 12, textAlign: 'center' },
});
