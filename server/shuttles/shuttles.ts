import * as v from "valibot";
import type { Row } from "../../model/entity";
import { riders } from "../../model/roles";
import { Shuttle, ShuttleRequest, ShuttleStop, shuttleRequestReasons } from "../../model/shuttles";
import { unconnected } from "../company/fromCompany";
import { action, Refusal, text } from "../runtime/action";
import { onUpload } from "../runtime/sync";
import { findAddresses } from "./addresses";

/** Coordinates travel as texts, as phones and maps have them. */
const degrees = (most: number) => v.pipe(text, v.decimal(), v.toNumber(), v.minValue(-most), v.maxValue(most));
const place = { Latitude: degrees(90), Longitude: degrees(180) };

export const shuttles = {
  /** The addresses that match what the user types. */
  addresses: action({ Text: text }, ({ Text }, session) => findAddresses(Text, session), riders),

  /** The id of the stop nearest to a place, or nothing where no shuttle goes. */
  nearestStop: action(
    { UserLatitude: place.Latitude, UserLongitude: place.Longitude },
    ({ UserLatitude, UserLongitude }, { db, bring }) => {
      let [nearest, shortest]: [Row<ShuttleStop> | undefined, number] = [undefined, reach];
      for (const stop of db.all(ShuttleStop)) {
        const length = distance(stop, UserLatitude, UserLongitude);
        if (length < shortest) [nearest, shortest] = [stop, length];
      }
      if (!nearest) return;
      // The phone may not have heard of a new route yet.
      const { id, ShuttleStop_Shuttle } = nearest;
      bring(Shuttle, db.all(Shuttle, { id: ShuttleStop_Shuttle }));
      bring(ShuttleStop, db.all(ShuttleStop, { ShuttleStop_Shuttle }));
      return id;
    },
    riders,
  ),

  /**
   * Checks its arguments and does nothing else. Phones call it before they make a request, so that there is none
   * without a network or for an impossible place.
   */
  checkPickupPoint: action(place, () => {}, riders),
};

// Only the demo's office decides on these: whoever connects the company's takes this line out.
unconnected.push("requests for shuttles");

onUpload(ShuttleRequest, ({ id, ShuttleRequest_Shuttle, ShuttleRequestReason, Latitude, Longitude }, session) => {
  const { db, account } = session;
  if (!db.get(Shuttle, ShuttleRequest_Shuttle)) throw new Refusal("invalid", "a request for no shuttle");
  if (!Object.hasOwn(shuttleRequestReasons, ShuttleRequestReason))
    throw new Refusal("invalid", "a request without a reason");
  if (!v.is(v.object(place), { Latitude, Longitude })) throw new Refusal("invalid", "a pick-up point that is none");
  // Somebody may ask on two phones before either has heard of the other: what they asked last counts.
  const earlier = db.sql<{ id: string }>`SELECT id FROM ${ShuttleRequest} WHERE _owner = ${account.id} AND id <> ${id}`;
  for (const { id } of earlier) db.remove(ShuttleRequest, id);
});

/** In kilometres: a stop that is further away is of no use. */
const reach = 15;

/** In kilometres, as the crow flies; exact enough for one country. */
function distance(stop: Row<ShuttleStop>, latitude: number, longitude: number): number {
  const north = Number(stop.Latitude) - latitude;
  const east = (Number(stop.Longitude) - longitude) * Math.cos((latitude * Math.PI) / 180);
  return Math.hypot(north, east) * 111.2;
}
