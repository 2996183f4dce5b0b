declare module "virtual:land" {
  /** Closed lines around what is land; see `scripts/land.ts`. */
  const land: [latitude: number, longitude: number][][];
  export default land;
}

/** The same as `leaflet`, in a form of which the build leaves out what nobody uses. */
declare module "leaflet/dist/leaflet-src.esm.js" {
  export * from "leaflet";
}
