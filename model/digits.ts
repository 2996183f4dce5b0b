/** A number as Arabic and Persian keyboards write it, in the digits that computers read: "٢٤٥٫٥" is "245,5". */
export const latinDigits = (text: string): string =>
  // In both scripts the last four bits of a digit's code are its value.
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 15)).replace("٫", ",");

/** The digits of a phone number or a code, whatever stands between and around them. */
export const digitsOf = (text: string): string => latinDigits(text).replace(/\D/g, "");
