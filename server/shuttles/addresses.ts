import * as v from "valibot";
import { Refusal, type Session } from "../runtime/action";
import { findInDemo } from "./demoAddresses";

export interface Address {
  FullStreetAddress: string;
  Latitude: string;
  Longitude: string;
}

/** Asks the provider of addresses; the demo knows some by itself. */
export async function findAddresses(text: string, { settings, say, log }: Session): Promise<Address[]> {
  const provider = say([settings.AddressSearchTr, settings.AddressSearchEn]);
  if (!provider && settings.Demo) return findInDemo(text).slice(0, most);
  if (!provider) throw new Refusal("unconnected", "AddressSearchTr is not set");
  // The text says where somebody is going, so no error may carry it into the log: its cause's code is enough.
  const response = await fetch(provider + encodeURIComponent(text), { signal: AbortSignal.timeout(10_000) }).catch(
    ({ name, cause }) => ({ status: cause?.code ?? name, json: async () => undefined }),
  );
  const { success, output } = v.safeParse(answer, await response.json().catch(() => undefined));
  if (success) return output.features.slice(0, most).map(addressOf);
  log(`The search for addresses answered ${response.status}`);
  throw new Refusal("failed");
}

/** GeoJSON puts the longitude first. */
const answer = v.object({
  features: v.array(
    v.object({
      properties: v.object({ label: v.string() }),
      geometry: v.object({ coordinates: v.looseTuple([v.number(), v.number()]) }),
    }),
  ),
});

const addressOf = ({ properties, geometry }: v.InferOutput<typeof answer>["features"][number]): Address => ({
  FullStreetAddress: properties.label,
  Latitude: String(geometry.coordinates[1]),
  Longitude: String(geometry.coordinates[0]),
});

/** No more fit between the field and the keyboard. */
const most = 5;
