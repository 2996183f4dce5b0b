/*
 * Draws the stops of a shuttle as a route on a map, in the ascending order of Index that
 * DS_ShuttleStops gives them.
 */
import { riders } from "../../model/roles";
import { type Shuttle, ShuttleStop } from "../../model/shuttles";
import { DataView } from "../runtime/DataView";
import { MapView, type Spot } from "../widgets/MapView";
import { DS_ShuttleStops } from "./registration";

/**
 * Apart from the shuttle, these go on to MapView unchanged. Without onTap and pin, as on
 * Shuttle_Details_Map, the map gets nothing but the route.
 */
interface Props {
  of: Shuttle;
  isCovered?: boolean;
  pin?: Spot;
  onTap?: (spot: Spot) => unknown;
}

/** Where a shuttle drives, from its first stop to its last. */
export const RouteMap = ({ of: shuttle, ...map }: Props) => (
  <DataView source={DS_ShuttleStops} args={[shuttle]} of={ShuttleStop} may={riders}>
    {(stops) => <MapView route places={stops} {...map} />}
  </DataView>
);
