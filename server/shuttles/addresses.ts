import * as v from "valibot";
import { latin } from "../../model/latin";
import { Refusal, type Session } from "../runtime/action";

interface Address {
  FullStreetAddress: string;
  Latitude: string;
  Longitude: string;
}

/** Asks the provider of addresses; the demo knows some by itself. */
export async function findAddresses(text: string, { settings, say, log }: Session): Promise<Address[]> {
  const provider = say([settings.AddressSearchTr, settings.AddressSearchEn]);
  if (!provider && settings.Demo) return findInDemo(text);
  if (!provider) throw new Refusal("unconnected", "AddressSearchTr or AddressSearchEn is not set");
  // The text says where somebody is going, so no error may carry it into the log.
  const response = await fetch(provider + encodeURIComponent(text), { signal: AbortSignal.timeout(10_000) }).catch(
    () => undefined,
  );
  const { success, output } = v.safeParse(answer, await response?.json().catch(() => undefined));
  if (success) return output.features.slice(0, most).map(addressOf);
  log(`The search for addresses answered ${response?.status ?? "nothing"}`);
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

function findInDemo(text: string): Address[] {
  const words = latin(text).split(" ");
  return demoAddresses
    .filter(([address]) => words.every((word) => latin(address).includes(word)))
    .slice(0, most)
    .map(([FullStreetAddress, latitude, longitude]) => ({
      FullStreetAddress,
      Latitude: String(latitude),
      Longitude: String(longitude),
    }));
}

const demoAddresses: readonly [address: string, latitude: number, longitude: number][] = [
  ["Söğütlüçeşme Caddesi 14, Kadıköy, İstanbul", 40.9912, 29.0331],
  ["Bağdat Caddesi 310, Kadıköy, İstanbul", 40.9683, 29.0668],
  ["Halitağa Caddesi 5, Kadıköy, İstanbul", 40.9898, 29.0287],
  ["Sahil Yolu 22, Maltepe, İstanbul", 40.9208, 29.1284],
  ["Üsküdar Caddesi 9, Kartal, İstanbul", 40.8902, 29.1879],
  ["Gazipaşa Caddesi 41, Pendik, İstanbul", 40.8771, 29.2335],
  ["Çınar Caddesi 12, Ataşehir, İstanbul", 40.9923, 29.1244],
  ["İncirli Caddesi 77, Bakırköy, İstanbul", 40.9871, 28.8742],
  ["Büyükdere Caddesi 120, Şişli, İstanbul", 41.0672, 29.0108],
  ["Marmara Caddesi 18, Avcılar, İstanbul", 40.9812, 28.7203],
  ["Cumhuriyet Caddesi 3, Beylikdüzü, İstanbul", 41.0028, 28.6416],
  ["Sanayi Yolu 45, Gebze, Kocaeli", 40.8027, 29.4307],
  ["İstasyon Caddesi 8, Gebze, Kocaeli", 40.7995, 29.4301],
  ["Meşe Bulvarı 8, Nilüfer, Bursa", 40.2154, 28.9363],
  ["Söğüt Sokak 3, Çankaya, Ankara", 39.9032, 32.8598],
  ["Deniz Caddesi 27, Bornova, İzmir", 38.4622, 27.2177],
];
