import { listWeather } from '@/model/play/listWeather';
import { Card } from './Card';
import { CardText, SmallText } from './CardText';
import type { CardSkin } from './cardSkin';
import { useTicks } from './useTicks';

const SKIN: CardSkin = {
  bg: '#E0F2FE',
  border: '#0284C7',
  title: '#075985',
  dim: '#0369A1',
  ink: '#0C4A6E',
};

/** How the day's lists are going, as a weather forecast. */
export function ListWeather() {
  const { open, doneToday } = useTicks();
  return (
    <Card title="🌦️ LIST WEATHER" right="Today" skin={SKIN} radius={22}>
      <CardText skin={SKIN}>{listWeather(open, doneToday)}</CardText>
      <SmallText skin={SKIN} style={{ marginTop: 8 }}>
        {`${open} open · ${doneToday} ticked`}
      </SmallText>
    </Card>
  );
}
