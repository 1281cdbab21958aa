/** In '+44 (0)20 7946 0958' the zero is for calls within the country, and must not be dialled after '+44'. */
const digitsToDial = (phone: string): string =>
  phone.replace(/^(\s*(?:\+|00)[\d\s]+)\(0\)/, '$1').replace(/[^\d+]/g, '');

export const telUrl = (phone: string) => `tel:${digitsToDial(phone)}`;
export const smsUrl = (phone: string) => `sms:${digitsToDial(phone)}`;
