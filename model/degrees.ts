/** For the `kept` of what has a place: Turkish spreadsheets write 40,8027, which every map would read as 40. */
export const withPoints = {
  Latitude: ({ Latitude }: { Latitude: string }) => Latitude.replace(",", "."),
  Longitude: ({ Longitude }: { Longitude: string }) => Longitude.replace(",", "."),
};
