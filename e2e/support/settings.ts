/** Settings without the toasts about the introduction and the anniversary of the installation. */
export const CALM = { onboarded: true, installedAt: 1, funSeen: ['year-1'] } as const;

export const CRAZY = { ...CALM, crazyStyle: true } as const;
