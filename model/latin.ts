/** A text in small letters, to be searched. Phones type another apostrophe than keyboards, and texts hold either. */
export const small = (text: string) => text.toLocaleLowerCase("tr").replace(/[‘’ʼ`´]/g, "'");

/** The same without dots and tails, as somebody types it who has no Turkish keyboard. */
export const latin = (text: string) => small(text).replaceAll("ı", "i").normalize("NFD").replace(/\p{M}/gu, "");
