import * as v from "valibot";

/** For inputs: where a phone says that it is. */
export const CurrentGeolocation = v.strictObject({
  Latitude: v.pipe(v.number(), v.minValue(-90), v.maxValue(90)),
  Longitude: v.pipe(v.number(), v.minValue(-180), v.maxValue(180)),
  Accuracy: v.pipe(v.number(), v.minValue(0)),
  Timestamp: v.date(),
});

/** Where somebody in danger is, for whoever helps them. */
export const placeText = ({ Latitude, Longitude, Accuracy = 0 }: Partial<v.InferOutput<typeof CurrentGeolocation>>) =>
  Latitude === undefined
    ? "Konum bilinmiyor."
    : `Konum: ${Latitude}, ${Longitude} (± ${Math.round(Accuracy)} m)\nhttps://www.openstreetmap.org/?mlat=${Latitude}&mlon=${Longitude}&zoom=17`;
