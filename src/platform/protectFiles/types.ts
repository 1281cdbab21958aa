/**
 * Asks the browser not to delete the application's files when the disk is full. Some browsers ask the user, others
 * decide by themselves, and it may be refused.
 */
export type ProtectFiles = () => void;
