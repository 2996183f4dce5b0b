/** What people are told where the app would show what only the company's systems know, and none is connected for it. */
export const notConnected = [
  "KALTO+ bunun için şirketinizin sistemlerine henüz bağlı değil.",
  "KALTO+ is not connected to your company's systems for this yet.",
] as const;
