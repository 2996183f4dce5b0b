/*
 * Answers a search for addresses from a fixed table, for a demo without a provider. The text and
 * the addresses both go through `latin`, so that they are compared in the same spelling. What is
 * found takes the same shape as a provider's answer, with coordinates as texts.
 */
import { latin } from "../../model/latin";
import type { Address } from "./addresses";

/** Those that contain all words of a text. */
export function findInDemo(text: string): Address[] {
  // Splitting an empty text leaves one empty word, which each address contains, so the whole table
  // matches and the caller's limit of five does the rest.
  const words = latin(text).split(" ");
  return demoAddresses
    .filter(([address]) => words.every((word) => latin(address).includes(word)))
    .map(([FullStreetAddress, latitude, longitude]) => ({
      FullStreetAddress,
      Latitude: String(latitude),
      Longitude: String(longitude),
    }));
}

/**
 * Latitude comes first here. The order counts: "Caddesi" matches more than five rows, and the
 * caller keeps the first five.
 */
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
