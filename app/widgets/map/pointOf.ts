/** The point of a spot, whose coordinates come as texts; nothing when they are no numbers. */
export function pointOf(spot: {
  Latitude: string;
  Longitude: string;
}): [latitude: number, longitude: number] | undefined {
  const [latitude, longitude] = [Number.parseFloat(spot.Latitude), Number.parseFloat(spot.Longitude)];
  return Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180 ? [latitude, longitude] : undefined;
}
