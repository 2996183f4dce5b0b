import { FirmLocation } from "../../model/sites";
import { sites } from "../company/demoCompany";
import { type Db, everyone } from "../runtime/db";

export function seedSites(db: Db): void {
  for (const { code, name, address, phone, latitude, longitude } of [...sites, ...others]) {
    const values = {
      Active: code !== "ESK",
      SearchString: `${name} ${address}`,
      DisplayValue: name,
      LocationCode: code,
      Address: address,
      Latitude: String(latitude),
      Longitude: String(longitude),
      PhoneNumber: phone,
    };
    db.insert(FirmLocation, values, everyone);
  }
}

/** Sites where nobody in the directory works: a depot without telephone and coordinates, and a closed plant. */
const others = [
  {
    code: "TRZ",
    name: "Trabzon Depo",
    address: "Liman Yolu 19, Ortahisar, Trabzon",
    phone: "",
    latitude: "",
    longitude: "",
  },
  {
    code: "ESK",
    name: "Eskişehir Dökümhane",
    address: "Ocak Sokak 1, Odunpazarı, Eskişehir",
    phone: "+902220000006",
    latitude: 39.7504,
    longitude: 30.6201,
  },
];
