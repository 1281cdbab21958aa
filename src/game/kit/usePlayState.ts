import { useRuns } from '@/backdrops/moving/runs';

/** For what moves without end: it rests while nobody looks on. */
export const usePlayState = () => (useRuns() ? 'running' : 'paused');
