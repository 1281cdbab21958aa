import { expect, it } from 'vitest';
import { readBuild } from './readBuild';

it('reads the settings of a build, and ignores invalid ones', () => {
  const google = { webClientId: 'id.apps.example' };
  const said = {
    supportEmail: 'help@example.com',
    website: 'https://example.com/notes/',
    sentryDsn: 'https://key@example.com/1',
    reviewEmail: 'review@example.com',
    sync: { googleDrive: true, googleAndroid: true, google },
    share: { url: 'https://share.example.com', key: 'public' },
    androidMaps: true,
  };
  expect(readBuild(said)).toEqual({
    supportEmail: 'help@example.com',
    website: 'https://example.com/notes',
    sentryDsn: 'https://key@example.com/1',
    googleClientId: 'id.apps.example',
    googleSignInId: 'id.apps.example',
    reviewEmail: 'review@example.com',
    share: { url: 'https://share.example.com', key: 'public' },
    androidMaps: true,
  });
  const nothing = {
    supportEmail: null,
    website: null,
    sentryDsn: null,
    googleClientId: null,
    googleSignInId: null,
    reviewEmail: null,
    share: null,
    androidMaps: false,
  };
  const wrong = {
    supportEmail: 'help me@example.com',
    website: 'example.com',
    sentryDsn: 7,
    share: { url: 'https://share.example.com', key: '' },
  };
  for (const extra of [undefined, [], wrong, { ...wrong, supportEmail: {}, sync: { google } }]) {
    expect(readBuild(extra)).toEqual(nothing);
  }
});
