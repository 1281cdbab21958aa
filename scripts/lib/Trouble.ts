/** An error that the developer can fix themselves. Only its message is printed, without a stack trace. */
export class Trouble extends Error {}
