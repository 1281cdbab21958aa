import { directionsUrl, distanceText, leaveByText, type TravelLeg } from '@/model/plans/travelLegs';
import { openLink } from '@/ui/links/openLink';
import { TravelChip } from './TravelChip';
import { useTravelMinutes } from './useTravelMinutes';

/** When to leave for the next place, or how far it is until the travel time is known. */
export function LeaveByChip({ leg }: { leg: TravelLeg }) {
  const minutes = useTravelMinutes(leg);
  const { travel, leaveBy } =
    minutes === null
      ? {
          travel: `${distanceText(leg.metres)} to ${leg.destination.name} · Open route`,
          leaveBy: null,
        }
      : leaveByText(leg, minutes);
  const link = directionsUrl(leg);
  return (
    <TravelChip
      icon={leg.mode === 'walk' ? 'walk-outline' : 'car-outline'}
      text={travel}
      strong={leaveBy}
      label={`${[travel, leaveBy].filter(Boolean).join(' · ')}. Opens Maps`}
      href={link}
      onPress={(press) => {
        press.preventDefault();
        void openLink(link);
      }}
    />
  );
}
