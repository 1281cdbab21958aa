export type SmartDemoCase = {
  readonly typed: string;
  readonly title: string;
  /** What Smart Format makes of it. */
  readonly items: readonly [string, string, string];
};

/** Sentences as people type them, and the lists that they turn into. */
export const SMART_DEMOS: readonly [SmartDemoCase, ...SmartDemoCase[]] = [
  {
    typed: 'Buy bread, batteries and flowers for Grandma',
    title: 'My Note',
    items: ['bread', 'batteries', 'flowers for Grandma'],
  },
  {
    typed: 'Go to the shops and get stamps, string and a bigger dog bowl',
    title: 'My Note',
    items: ['stamps', 'string', 'a bigger dog bowl'],
  },
  {
    typed: 'Don’t forget to walk Biscuit, call Grandma and thank Ben',
    title: 'My Note',
    items: ['walk Biscuit', 'call Grandma', 'thank Ben'],
  },
];
