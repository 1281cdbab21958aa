/** The screens below the list of all settings, each by its file in `src/app/settings`. */
export const SETTINGS_TITLES = {
  'crazy-widgets': 'Crazy Widgets',
  data: 'Backups & Export',
  font: 'Writing Font',
  help: 'Help',
  icon: 'App Icon',
  notifications: 'Notifications',
  'patch-notes': 'Patch Notes',
  pick: '',
  privacy: 'Privacy',
  profile: 'Profile',
  schedules: 'Repeating Notes',
  sharing: 'Sharing',
  smart: 'Smart Format',
  theme: 'Theme',
  'theme-mix': 'My Mix',
  trophies: 'Trophies',
} as const;
