/*
 * Builds the CSS for the sample pages: pickers, buttons, read-only values and comment boxes.
 * Inputs and values share one light grey ground with 8px corners, repeated in each entry, so a new
 * shade has to be changed in all of them. The three comment boxes differ in nothing but the height
 * they pass to the function at the end.
 */
import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, regular, white } from "../faces";
import { card, fill, gap, pad, round, row } from "../shapes";

/** The samples of the kitchens, with their comments. */
export const samples = {
  barcodeScanner: { container: "height:min(350px,52dvh)" },
  barcodeScannerCancelBtn: { container: pad(16) },
  mirtDatePicker: { label: regular(16, black), valueContainer: `${fill("#f4f4f4")}${round(8)}`, value: medium(14) },
  mirtDropdown: { label: regular(16, black), valueContainer: `${fill("#f4f4f4")}${round(8)}`, value: medium(14) },
  mirtPastComments: { container: `${row}justify-content:center;${gap(12)}min-height:56px;${pad(8, 16)}${round(12)}` },
  mirtRedButton: { container: `min-height:36px;${pad(6, 16)}${fill(brand)}border-color:${brand};${round(18)}` },
  mirtRedButtonText: { text: medium(14, white), caption: medium(14, white) },
  mirtRedText: { text: bold(14, brand) },
  mirtTextBox: textBox(30),
  mirtTextBoxBigger: textBox(60),
  mirtTextBoxBiggest: textBox(120),
  sampleComments: { container: `${gap(12)}${pad(16)}` },
  sampleDetails: { container: `flex:1 0 auto;${gap(16)}${pad(16)}${fill(white)}` },
  sampleLabel: { text: regular(14, grey) },
  sampleValue: { text: `margin-top:4px;${pad(10, 12)}${medium(15, black)}${fill("#f4f4f4")}${round(8)}` },
  sampleCommentContainer: { container: `${card}${gap(4)}${pad(16)}` },
  sampleHeading: { text: bold(15, black) },
  sampleText: { text: bold(14, grey) },
} satisfies Record<string, StyleBlocks>;

/**
 * The height is in CSS pixels: 30, 60 or 120 in the calls above.
 */
function textBox(height: number) {
  // CSS lets a minimum height win over a height, so without the zero a larger minimum set
  // elsewhere would stretch the 30px box.
  return {
    label: regular(16, black),
    input: `${medium(14)}height:${height}px;min-height:0;${pad(4, 12)}line-height:20px;${fill("#f4f4f4")}${round(8)}`,
  };
}
