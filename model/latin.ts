/** A text in small letters without dots and tails, as somebody types it who has no Turkish keyboard. */
export const latin = (text: string) =>
  text.toLocaleLowerCase("tr").replaceAll("ı", "i").normalize("NFD").replace(/\p{M}/gu, "");
