/** Whether this is a build for developers and testers. It then measures its start and has the gallery. */
export type ForTesters = boolean;
