declare module "virtual:land" {
  /** Closed lines around what is land; see `scripts/land.ts`. */
  const land: [latitude: number, longitude: number][][];
  export default land;
}
