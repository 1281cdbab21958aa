import { howMany } from '@/model/text/howMany';

type Sharing = {
  readonly configured: boolean;
  readonly signedIn: boolean;
  readonly invites: number;
  readonly withMe: number;
  readonly byMe: number;
};

/**
 * The line below "Sharing" in the settings.
 *
 *     sharingSummary({ …, invites: 1, withMe: 0, byMe: 2 }) // '1 invite · 2 by you'
 */
export function sharingSummary({ configured, signedIn, ...count }: Sharing): string {
  if (!configured) return 'Coming soon';
  if (!signedIn) return 'Sign in to share with people';
  const parts = [
    count.invites > 0 && howMany(count.invites, 'invite'),
    count.withMe > 0 && `${count.withMe} shared with you`,
    count.byMe > 0 && `${count.byMe} by you`,
  ];
  return parts.filter(Boolean).join(' · ') || 'Nothing shared yet';
}
