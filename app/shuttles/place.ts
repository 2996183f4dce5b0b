import { Entity } from "../../model/entity";
import { ShuttleStop } from "../../model/shuttles";
import { ownPosition } from "../patterns/ownPosition";
import { fewestLetters } from "../patterns/threeLetters";
import { fail, inform } from "../runtime/messages";
import { byId, change, commit, create } from "../runtime/objects";
import { type Answer, server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { valid, warnAt } from "../runtime/validation";

type Address = Answer<"shuttles", "addresses">[number];

/** What somebody looks for on a map, or points to. */
export class ShuttleViewModal extends Entity {
  /** Where the user is, and then the last point that they have tapped. */
  Latitude = "";
  Longitude = "";
  ShowShuttleDetails = false;
  /** What is typed; and the chosen address, which counts as long as it stands in the field. */
  Search = "";
  FullStreetAddress = "";
  InitialLatitude = "";
  InitialLongitude = "";
}

/** The page opens at once; the position follows, if there is one. */
export function DS_ShuttleViewModal(): ShuttleViewModal {
  const view = create(ShuttleViewModal);
  void ownPosition().then((own) => {
    // By now, the user may have tapped the map.
    if (own && !view.Latitude) change(view, { Latitude: own.Latitude.toFixed(6), Longitude: own.Longitude.toFixed(6) });
  });
  return view;
}

/** Nothing while there is too little to search for, and when the choice is made. */
export const DS_Addresses = (view: ShuttleViewModal): Promise<Address[]> | undefined =>
  view.Search.trim().length < fewestLetters || isChosen(view)
    ? undefined
    : server.shuttles.addresses({ Text: view.Search });

export function ACT_ChooseAddress(view: ShuttleViewModal, address: Address): void {
  const { FullStreetAddress, Latitude, Longitude } = address;
  change(view, {
    FullStreetAddress,
    Search: FullStreetAddress,
    InitialLatitude: Latitude,
    InitialLongitude: Longitude,
  });
  valid(view, "Search");
  void commit(view);
}

export async function DS_Shuttle_Search(view: ShuttleViewModal): Promise<void> {
  if (!isChosen(view)) return warnAt(view, ["Search"], ["Lütfen bir adres gir.", "Please enter an address."], fail);
  const { InitialLatitude: UserLatitude, InitialLongitude: UserLongitude } = view;
  const id = await server.shuttles.nearestStop({ UserLatitude, UserLongitude });
  const shuttle = id && byId(ShuttleStop, id)?.ShuttleStop_Shuttle;
  if (shuttle) return open("Kalto_Shuttle_Mobile.Shuttle_Search_Map", { Shuttle: shuttle });
  await inform(["Lokasyonunuza ait servis bulunamadı.", "No shuttles have been found for your location."]);
  closePages("Kalto_Shuttle_Mobile.Shuttle_Search");
}

const isChosen = ({ Search, FullStreetAddress }: ShuttleViewModal) => !!Search && Search === FullStreetAddress;
