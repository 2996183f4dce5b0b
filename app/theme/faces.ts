/** The faces of Figtree as CSS declarations: `semibold(16, "var(--title)")`. */
export const light = face(300);
export const regular = face(400);
export const medium = face(500);
export const semibold = face(600);
export const bold = face(700);
export const extrabold = face(800);

function face(weight: number) {
  return (size: number, colour?: string) =>
    `font-weight:${weight};font-size:${size}px;${colour ? `color:${colour};` : ""}`;
}
