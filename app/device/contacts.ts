/*
 * Builds a vCard from the contact's texts and passes it to `showFile`. True means that the file
 * was handed over, not that the user saved the contact.
 */
import { showFile } from "./showFile";

/** Hands a new contact to the phone, which offers to save it. */
export function AddToAddressBook(
  displayName: string,
  familyName: string,
  givenName: string,
  middleName: string,
  phone: string,
  email: string,
  street: string,
  city: string,
  postalCode: string,
  country: string,
  company: string,
): boolean {
  // vCard tells the parts of `N` and `ADR` by position, so empty texts hold the places of those
  // not given.
  const lines = {
    FN: [displayName],
    N: [familyName, givenName, middleName, "", ""],
    ORG: [company],
    "TEL;TYPE=CELL": [phone],
    "EMAIL;TYPE=WORK": [email],
    "ADR;TYPE=WORK": ["", "", street, city, "", postalCode, country],
  };
  const card = Object.entries(lines).map(([name, values]) => `${name}:${values.map(escaped).join(";")}`);
  try {
    const text = ["BEGIN:VCARD", "VERSION:3.0", ...card, "END:VCARD", ""].join("\r\n");
    showFile(`${displayName}.vcf`, new TextEncoder().encode(text))?.catch(console.error);
    return true;
  } catch (error) {
    console.error(error);
    return false;
  }
}

/**
 * Line breaks come last, or their new backslash would be doubled.
 */
const escaped = (value: string) => value.replace(/[\\;,]/g, "\\$&").replace(/\r?\n/g, "\\n");
