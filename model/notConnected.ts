/** What people are told where the app would show what only a system of the company knows, and that one is not connected. */
export const notConnected = [
  "Bu hizmet henüz şirketinizin sistemlerine bağlanmadı.",
  "This service is not connected to your company's systems yet.",
] as const;
