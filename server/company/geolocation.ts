import * as v from "valibot";

/** For inputs: where a phone says that it is. */
export const CurrentGeolocation = v.strictObject({
  Latitude: v.pipe(v.number(), v.minValue(-90), v.maxValue(90)),
  Longitude: v.pipe(v.number(), v.minValue(-180), v.maxValue(180)),
  Accuracy: v.pipe(v.number(), v.minValue(0)),
  Timestamp: v.date(),
});
