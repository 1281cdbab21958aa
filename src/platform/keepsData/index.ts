import type { KeepsData } from './types';

export const keepsData: KeepsData = async () => 'yes';
