const dialled = (phone: string) => phone.replace(/[^\d+]/g, '');

export const telUrl = (phone: string) => `tel:${dialled(phone)}`;
export const smsUrl = (phone: string) => `sms:${dialled(phone)}`;
