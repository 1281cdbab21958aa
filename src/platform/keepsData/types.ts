/** Whether anything written here stays. Some private windows of browsers keep nothing at all. */
export type KeepsData = () => Promise<boolean>;
