/** Something that whoever ran the command can mend: they are told in words, without a stack. */
export class Trouble extends Error {}
