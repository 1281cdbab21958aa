/** True for those who make and test the application: it measures itself, and shows its gallery. */
export type ForTesters = boolean;
