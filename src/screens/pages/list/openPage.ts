import { router } from 'expo-router';

export const openPage = (id: string) => router.push({ pathname: '/page/[id]', params: { id } });
