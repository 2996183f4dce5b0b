/** The times of day in steps of half an hour, each as people read it: 00:00, 00:30 … 23:30. */
export const halfHours: readonly string[] = Array.from(
  { length: 48 },
  (_, half) => `${String(half >> 1).padStart(2, "0")}:${half % 2 ? "30" : "00"}`,
);
