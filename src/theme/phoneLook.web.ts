export function setPhoneScheme(scheme: 'light' | 'dark' | null): void {
  document.documentElement.style.colorScheme = scheme ?? 'light dark';
}

export async function wantsHighContrast(): Promise<boolean> {
  return matchMedia('(prefers-contrast: more)').matches;
}
