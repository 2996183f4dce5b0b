/** How a phone number is written everywhere: +90 500 104 97 09. One that is no such number stays as it is. */
export const phoneText = (number: string): string =>
  number.replace(/(\d{3})(\d{3})(\d\d)(\d\d)$/, " $1 $2 $3 $4").trim();
