import { Entity } from "../../model/entity";
import { latin } from "../../model/latin";
import { FirmLocation } from "../../model/sites";
import { AddToAddressBook } from "../device/contacts";
import { RequestLocationPermission } from "../device/location";
import { callNumber } from "../patterns/callNumber";
import { searchByThreeLetters } from "../patterns/threeLetters";
import { commit, create, find, numbered, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

class FirmLocationSearchViewModel extends Entity {
  Search = "";
}

export const DS_FirmLocationSearchViewModel = () => create(FirmLocationSearchViewModel);

export async function OL_FirmLocations(): Promise<void> {
  try {
    await server.people.refreshSites();
  } catch (error) {
    // The list shows what the phone knows.
    console.error("An error occured refreshing firm location search.", error);
  }
}

/** Without a text, the list shows all sites. */
export const OCH_FirmLocation_Search = (view: FirmLocationSearchViewModel) =>
  view.Search.trim() ? searchByThreeLetters(view) : commit(view);

/** The sites in which all words stand, typed with Turkish letters or without, as with people. */
export function DS_FirmLocation({ Search }: FirmLocationSearchViewModel): FirmLocation[] {
  const words = latin(Search).split(" ");
  const found = find(
    FirmLocation,
    ({ Active, SearchString }) => Active && words.every((word) => latin(SearchString).includes(word)),
  );
  return sortBy(found, ({ DisplayValue }) => numbered(DisplayValue));
}

/** Asks for leave to use the position, which the map shows, but opens the page without waiting for it. */
export function ACT_ShowFirmLocation(FirmLocation: FirmLocation): Promise<void> {
  void RequestLocationPermission().catch(console.warn);
  return open("Kalto_Mobile.FirmLocation_View", { FirmLocation });
}

export const ACT_FirmLocation_Call = ({ PhoneNumber }: FirmLocation) => callNumber(PhoneNumber);

export function ACT_FirmLocation_AddToContacts({ DisplayValue, PhoneNumber, Address }: FirmLocation): void {
  AddToAddressBook(DisplayValue, "", "", "", PhoneNumber, "", Address, "", "", "", DisplayValue);
}
